#include "lobby/partner/OrmundGameLoader.h"

#include "engine/Log.h"
#include "webclient/PublicConstants.h"

namespace casino {

void OrmundGameLoader::LoadGame(Game game) {
    if (!AppConfig::FindGame(game)) engine::log::Error("Game not found {}", NameOf(game));
}

std::string OrmundGameLoader::GetLoadScene(const GameConfig& config) {
    const GameInformation* row = GameManagementInterface::Find(config.game);
    return row && row->isKeno ? PublicConstants::GetRootSceneName(config.game) : GetDDBSceneForGame(config);
}

// One scene serves all game types, Double Double Bonus too. Not every game is played on three hands.
std::string OrmundGameLoader::GetDDBSceneForGame(const GameConfig& config) {
    constexpr int shownHands = 3;
    const GameInformation* row = GameManagementInterface::Find(config.game);
    const bool hasOthersOnly = row && std::ranges::count(row->handCounts, shownHands) == 0;
    return PublicConstants::GetSingleSceneName(config.game,
                                               hasOthersOnly ? row->handCounts.at(0) : shownHands);
}

}  // namespace casino
