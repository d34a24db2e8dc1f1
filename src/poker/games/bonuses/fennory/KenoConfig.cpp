#include "poker/games/bonuses/fennory/KenoConfig.h"

#include <algorithm>
#include <stdexcept>

#include <pugixml.hpp>

#include "engine/Log.h"
#include "engine/Numbers.h"

namespace casino::poker {

namespace {

int NumberOf(pugi::xml_node node, const char* name, int lowest) {
    const auto number = engine::ParseNumber<int>(node.attribute(name).value());
    if (!number || *number < lowest)
        throw std::invalid_argument(fmt::format("<{}> has no valid {}", node.name(), name));
    return *number;
}

auto SectionsOf(pugi::xml_node node, const char* name) {
    if (!node.child(name)) throw std::invalid_argument(fmt::format("a <{}> is missing", name));
    return node.children(name);
}

}  // namespace

KenoConfig::KenoConfig(std::string_view xml) {
    try {
        pugi::xml_document document;
        if (const auto read = document.load_buffer(xml.data(), xml.size()); !read)
            throw std::invalid_argument(read.description());
        for (const pugi::xml_node bet : SectionsOf(document.child("keno"), "bet")) {
            decltype(pays)::mapped_type byMarks;
            for (const pugi::xml_node mark : SectionsOf(bet, "mark")) {
                std::vector<PayTableEntry> entries;
                for (const pugi::xml_node entry : SectionsOf(mark, "entry"))
                    entries.push_back({NumberOf(entry, "hits", 0), NumberOf(entry, "pay", 0),
                                       NumberOf(entry, "multiply", 1)});
                byMarks.emplace(NumberOf(mark, "value", 1), entries);
            }
            pays.emplace(NumberOf(bet, "value", 1), byMarks);
        }
    } catch (const std::invalid_argument& fault) {
        pays.clear();
        engine::log::Error("The keno pays cannot be read: {}", fault.what());
    }
}

std::vector<int> KenoConfig::Bets() const {
    std::vector<int> bets;
    for (const auto& [bet, byMarks] : pays) bets.push_back(bet);
    return bets;
}

std::span<const PayTableEntry> KenoConfig::GetPayTable(int bet, int marked) const {
    if (!pays.contains(bet) || !pays.at(bet).contains(marked)) return {};
    return pays.at(bet).at(marked);
}

const PayTableEntry* KenoConfig::Find(int bet, int marked, int hits) const {
    const std::span<const PayTableEntry> entries = GetPayTable(bet, marked);
    const auto found = std::ranges::find(entries, hits, &PayTableEntry::hits);
    return found == entries.end() ? nullptr : &*found;
}

}  // namespace casino::poker
