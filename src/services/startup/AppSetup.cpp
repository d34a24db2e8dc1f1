#include "services/startup/AppSetup.h"

#include "foundation/bundles/AssetBundleManager.h"

namespace casino {

REGISTER_COMPONENT(AppSetup);

bool GameInfo::CheckCache() {
    isCached = AssetBundleManager::IsBundleFullyCached(BundleName());
    return isCached;
}

void AppSetup::OnWake() {
    instance = this;
    for (const auto& [game, information] : GameManagementInterface::GameInfo())
        gameInfos.push_back({game, game == Game::KenoClassic ? GameInfo::Availability::Free
                                                             : GameInfo::Availability::Standard});
}

GameInfo* AppSetup::GetGame(Game game) {
    const auto found = std::ranges::find(gameInfos, game, &GameInfo::game);
    return found == gameInfos.end() ? nullptr : &*found;
}

void AppSetup::UpdateAvailabilityForGame(Game game, GameInfo::Availability availability, bool isCached) {
    if (GameInfo* info = GetGame(game)) *info = {game, availability, isCached};
}

// A reset must not undo a change in who may play a game, so the copy is changed too.
void AppSetup::SetAvailabilityAsStandard(Game game) {
    for (auto* infos : {&gameInfos, &gameInfoCopies})
        for (GameInfo& info : *infos)
            if (info.game == game && info.availability != GameInfo::Availability::Free)
                info.availability = GameInfo::Availability::Standard;
}

void AppSetup::ResetToDefaults() {
    if (!gameInfoCopies.empty()) gameInfos = gameInfoCopies;
}

}  // namespace casino
