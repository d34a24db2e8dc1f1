// Reads and checks the JSON files that the operator writes. A mistake is reported before the service opens,
// with the names of the file and the key:
//
//     const json content = ReadOperatorFile("content.json", [](const json& content) {
//         CheckKeys("the content", content, {{List, {"games"}}});
//         CheckEntries(content, "games", {{Number, {"id"}}}, {{Number, {"training"}}});
//     });
#pragma once

#include <filesystem>
#include <functional>
#include <string_view>
#include <vector>

#include <nlohmann/json.hpp>

namespace service {

// Whatever `check` throws is rethrown with the file's name.
nlohmann::json ReadOperatorFile(const std::filesystem::path& file,
                                const std::function<void(const nlohmann::json&)>& check);

enum class Kind : uint8_t { Text, Texts, NamedTexts, Number, Flag, List, ListOrNone, Object };
using Keys = std::vector<std::pair<Kind, std::vector<std::string_view>>>;

// Throws when an entry lacks a key that it needs, has one that nobody reads (it may be misspelt), or has a
// value that does not fit its key.
void CheckKeys(std::string_view what, const nlohmann::json& entry, const Keys& needed,
               const Keys& possible = {});
// The same for each entry of the list that has this name.
void CheckEntries(const nlohmann::json& content, std::string_view name, const Keys& needed,
                  const Keys& possible = {});

}  // namespace service
