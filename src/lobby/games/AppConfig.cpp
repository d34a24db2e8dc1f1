#include "lobby/games/AppConfig.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "foundation/bundles/AssetBundleManager.h"
#include "webclient/APIInterface.h"

namespace casino {

REGISTER_COMPONENT(AppConfig);

bool GameConfig::IsCached() const {
    const std::string bundle = BundleName();
    return bundle.empty() || AssetBundleManager::IsBundleFullyCached(bundle);
}

void AppConfig::Describe(engine::Fields& fields) { fields("gold", gold); }

// Every lobby scene has an AppConfig too, for when it is opened without the start-up scene.
void AppConfig::OnWake() {
    if (instance) return Object().Destroy();
    instance = this;
    GameList::instance = this;
    engine::TheWorld().KeepAcrossScenes(Object());
    for (const auto& [game, information] : GameManagementInterface::GameInfo()) {
        const bool isGold = std::ranges::find(gold, game) != gold.end();
        gameConfigs.push_back({game, isGold ? Availability::Gold : Availability::Available});
    }
    GameManagementInterface::InitialiseGameInfo();
}

void AppConfig::OnEnable() { Listen(APIInterface::onGameAvailability, &AppConfig::NotifyGameAvailability); }

const GameConfig* AppConfig::FindGame(Game game) {
    if (!instance) return nullptr;
    const auto found = std::ranges::find(instance->gameConfigs, game, &GameConfig::game);
    return found == instance->gameConfigs.end() ? nullptr : &*found;
}

// A game in both lists is for gold members.
void AppConfig::NotifyGameAvailability(const std::vector<int>& hidden, const std::vector<int>& goldGames) {
    SetNewGamesOfAvailability(hidden, Availability::Hidden);
    SetNewGamesOfAvailability(goldGames, Availability::Gold);
}

void AppConfig::SetNewGamesOfAvailability(const std::vector<int>& gameIds, Availability availability) {
    for (GameConfig& config : gameConfigs) {
        const bool isListed = std::ranges::find(gameIds, config.ID()) != gameIds.end();
        if (isListed == (config.CurrentAvailability == availability)) continue;
        config.CurrentAvailability = isListed ? availability : Availability::Available;
        GameManagementInterface::UpdateGameAvailability(config.game, config.CurrentAvailability);
    }
    OnAvailabilityChanged.Raise();
}

std::optional<Availability> AppConfig::InitialAvailability(Game game) const {
    const GameConfig* config = FindGame(game);
    return config ? std::optional(config->initialAvailability) : std::nullopt;
}

Availability AppConfig::CurrentAvailability(Game game) const {
    const GameConfig* config = FindGame(game);
    return config ? config->CurrentAvailability : Availability::Available;
}

void AppConfig::SetCurrentAvailability(Game game, Availability availability) {
    for (GameConfig& config : gameConfigs)
        if (config.game == game) config.CurrentAvailability = availability;
}

}  // namespace casino
