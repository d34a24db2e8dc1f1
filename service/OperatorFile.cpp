#include "OperatorFile.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <limits>

#include <fmt/format.h>

namespace service {

using nlohmann::json;

namespace {

struct Rule {
    const char* name;
    bool (*fits)(const json&);
};
// In the order of the kinds.
constexpr Rule rules[] = {
    {"a text", [](const json& value) { return value.is_string(); }},
    {"a list of texts",
     [](const json& value) { return value.is_array() && std::ranges::all_of(value, &json::is_string); }},
    {"an object of texts",
     [](const json& value) { return value.is_object() && std::ranges::all_of(value, &json::is_string); }},
    // It has to fit into an int, here or in the app.
    {"a number up to 2,147,483,647",
     [](const json& value) {
         return value.is_number() && std::abs(value.get<double>()) <= std::numeric_limits<int>::max();
     }},
    {"true or false", [](const json& value) { return value.is_boolean() || value == 0 || value == 1; }},
    {"a list", [](const json& value) { return value.is_array(); }},
    // An empty text says the same as an empty list.
    {"a list", [](const json& value) { return value.is_array() || value == ""; }},
    {"an object", [](const json& value) { return value.is_object(); }},
};

const Rule* Find(const Keys& keys, std::string_view name) {
    for (const auto& [kind, names] : keys)
        if (std::ranges::count(names, name)) return &rules[static_cast<size_t>(kind)];
    return nullptr;
}

}  // namespace

json ReadOperatorFile(const std::filesystem::path& file, const std::function<void(const json&)>& check) try {
    std::ifstream stream(file);
    if (!stream) throw std::runtime_error("cannot be read");
    json content = nlohmann::json::parse(stream);
    check(content);
    return content;
} catch (const std::exception& error) {
    throw std::runtime_error(fmt::format("{}: {}", file.string(), error.what()));
}

void CheckKeys(std::string_view what, const json& entry, const Keys& needed, const Keys& possible) {
    if (!entry.is_object()) throw std::runtime_error(fmt::format("{} has to be an object", what));
    for (const auto& [name, value] : entry.items()) {
        const Rule* rule = Find(needed, name);
        if (!rule) rule = Find(possible, name);
        if (!rule) throw std::runtime_error(fmt::format("\"{}\" is not a key of {}", name, what));
        if (!rule->fits(value))
            throw std::runtime_error(fmt::format("\"{}\" of {} has to be {}", name, what, rule->name));
    }
    for (const auto& [kind, names] : needed)
        for (const std::string_view name : names)
            if (!entry.contains(name)) throw std::runtime_error(fmt::format("{} lacks \"{}\"", what, name));
}

void CheckEntries(const json& content, std::string_view name, const Keys& needed, const Keys& possible) {
    int place = 0;
    for (const auto& entry : content.at(std::string(name)))
        CheckKeys(fmt::format("entry {} of \"{}\"", ++place, name), entry, needed, possible);
}

}  // namespace service
