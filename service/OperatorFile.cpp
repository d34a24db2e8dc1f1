#include "OperatorFile.h"

#include <algorithm>
#include <fstream>

#include <fmt/format.h>

namespace service {

nlohmann::json ReadOperatorFile(const std::filesystem::path& file,
                                const std::function<void(const nlohmann::json&)>& check) try {
    std::ifstream stream(file);
    if (!stream) throw std::runtime_error("cannot be read");
    nlohmann::json content = nlohmann::json::parse(stream);
    check(content);
    return content;
} catch (const std::exception& error) {
    throw std::runtime_error(fmt::format("{}: {}", file.string(), error.what()));
}

void CheckKeys(std::string_view what, const nlohmann::json& entry, const Keys& needed, const Keys& possible) {
    for (const auto& [key, value] : entry.get_ref<const nlohmann::json::object_t&>())
        if (!std::ranges::count(needed, key) && !std::ranges::count(possible, key))
            throw std::runtime_error(fmt::format("\"{}\" is no key of {}", key, what));
    for (const std::string_view key : needed)
        if (!entry.contains(key)) throw std::runtime_error(fmt::format("{} lacks \"{}\"", what, key));
}

void CheckEntries(const nlohmann::json& content, std::string_view name, const Keys& needed,
                  const Keys& possible) {
    int place = 0;
    for (const auto& entry : content.at(std::string(name)))
        CheckKeys(fmt::format("entry {} of \"{}\"", ++place, name), entry, needed, possible);
}

}  // namespace service
