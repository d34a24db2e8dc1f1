#include "Content.h"

#include <map>
#include <set>
#include <sstream>

#include <fmt/format.h>

#include "Apps.h"
#include "Context.h"
#include "OperatorFile.h"

namespace service {

using nlohmann::json;

namespace {

// The keys that a ready-made reply can have, and those that the entries of its lists can have.
struct Notice {
    Keys keys, keysOfEntries;
};
// Of the keys below, only "oldestVersion" is not passed on to the app.
using enum Kind;
const std::map<std::string, Notice> notices{
    {"contests",
     {{{Flag, {"success"}}, {List, {"daily", "weekly", "monthly", "kenoweekly"}}},
      {{Text, {"gamename", "blurb", "gameImage", "url"}}}}},
    {"heroes",
     {{{Flag, {"success"}}, {List, {"heroes"}}}, {{Text, {"id", "imageURL", "actionURL"}}, {Flag, {"pro"}}}}},
    {"settings",
     {{{Text, {"chat"}}, {Number, {"iadStart", "iadFreq", "playerPointsUpdate"}}, {Flag, {"burgerMenu"}}},
      {}}},
    {"version",
     {{{Flag, {"success", "prompt"}},
       {Number, {"latestVersion", "oldestVersion"}},
       {Text, {"upgradeStr", "upgradeUrl", "hidden", "golda", "goldb"}},
       {ListOrNone, {"goldgames"}}},
      {}}},
};

void CheckReplies(const json& replies) {
    for (const auto& [name, reply] : replies.items()) {
        const size_t slash = std::min(name.find('/'), name.size());
        const auto notice = notices.find(name.substr(0, slash));
        const std::string build = name.substr(slash);
        if (notice == notices.end() ||
            (!build.empty() && build != "/poker" && !apps.contains(build.substr(1))))
            throw std::runtime_error(fmt::format("nobody asks for the reply \"{}\"", name));
        const auto& [keys, keysOfEntries] = notice->second;
        CheckKeys(fmt::format("the reply \"{}\"", name), reply, {}, keys);
        for (const auto& [key, value] : reply.items())
            if (value.is_array() && !keysOfEntries.empty()) CheckEntries(reply, key, {}, keysOfEntries);
    }
    for (const auto& [name, notice] : notices)
        if (!replies.contains(name)) throw std::runtime_error(fmt::format("there is no reply \"{}\"", name));
    CheckKeys("the reply \"version\"", replies["version"], {{Number, {"latestVersion", "oldestVersion"}}},
              notices.at("version").keys);
}

// A game that is missing from "games" opens no session, and so its rounds do not count.
void WarnOfUnknownGames(const json& content) {
    std::set<std::string> known;
    for (const json& game : content["games"]) known.insert(game["id"].dump());
    for (const auto& [name, reply] : content["replies"].items()) {
        std::vector<std::string> named;
        if (const json gold = reply.value("goldgames", json()); gold.is_array())
            for (const json& game : gold) named.push_back(game.dump());
        std::istringstream hidden(reply.value("hidden", ""));
        for (std::string game; std::getline(hidden, game, '|');) named.push_back(game);
        for (const std::string& game : named)
            if (!known.contains(game))
                Log(fmt::format("The reply \"{}\" names the game {}, which is not among the games.", name,
                                game));
    }
}

// The second entry would replace the first, or be lost. Small letters and capitals count as the same.
void CheckNoneTwice(const json& entries, const char* list, const char* key) {
    std::set<std::string> known;
    for (const json& entry : entries) {
        std::string value = entry[key].dump();
        std::ranges::transform(value, value.begin(),
                               [](unsigned char letter) { return std::tolower(letter); });
        if (!known.insert(value).second)
            throw std::runtime_error(fmt::format("\"{}\" lists {} twice", list, entry[key].dump()));
    }
}

void CheckContent(const json& content) {
    CheckKeys("the content", content,
              {{List, {"accounts", "rivals", "games", "bighits"}}, {Object, {"replies"}}});
    CheckEntries(
        content, "accounts",
        {{Text, {"email", "nickname", "password", "level", "avatar"}}, {Number, {"points", "stars"}}},
        {{Flag, {"emailconfirmed", "dev", "ormund"}}});
    for (const json& account : content["accounts"])
        if (const auto& level = account["level"]; level != "g" && level != "s" && level != "b")
            throw std::runtime_error(
                fmt::format("\"level\" of {} has to be g, s or b", account["email"].dump()));
    CheckEntries(content, "rivals", {{Text, {"nickname", "avatar"}}}, {{Text, {"greeting"}}});
    CheckEntries(content, "games", {{Number, {"id"}}, {Text, {"description"}}}, {{Number, {"training"}}});
    for (const auto& [list, key] :
         {std::pair{"accounts", "email"}, {"accounts", "nickname"}, {"rivals", "nickname"}, {"games", "id"}})
        CheckNoneTwice(content[list], list, key);
    CheckEntries(content, "bighits", {{Text, {"nickname", "picture"}}, {Number, {"game", "win"}}});
    CheckReplies(content["replies"]);
    WarnOfUnknownGames(content);
}

}  // namespace

json ReadContent(const std::filesystem::path& file) { return ReadOperatorFile(file, CheckContent); }

}  // namespace service
