#include "keno/core/StoredPicks.h"

#include <nlohmann/json.hpp>

#include "engine/Engine.h"
#include "engine/store/Preferences.h"
#include "keno/core/KenoGame.h"

namespace casino::keno {

std::vector<int> LoadPicks(const std::string& key) {
    const auto saved = nlohmann::json::parse(engine::ThePreferences().GetText(key), nullptr, false);
    std::vector<int> picks;
    for (int number = 1; saved.is_object() && number <= KenoGame::highestNumber; ++number) {
        const auto member = saved.find(std::to_string(number - 1));
        if (member != saved.end() && *member == true && std::ssize(picks) < KenoGame::instance->maximumPicks)
            picks.push_back(number);
    }
    return picks;
}

void StorePicks(const std::string& key, const std::function<bool(int)>& isPicked) {
    nlohmann::ordered_json saved;
    for (int number = 1; number <= KenoGame::highestNumber; ++number)
        saved[std::to_string(number - 1)] = isPicked(number);
    engine::ThePreferences().SetText(key, saved.dump());
}

}  // namespace casino::keno
