// The games that this build offers, and who may play them now. Lives as long as the app; the operator's
// choice overrides what the build ships with, and is remembered.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "foundation/catalogue/GameManagementInterface.h"

namespace casino {

struct GameConfig {
    Game game = Game::Null;
    Availability initialAvailability = Availability::Available;
    Availability CurrentAvailability = initialAvailability;

    int ID() const { return GameManagementInterface::GetGameId(game); }
    std::string FormattedName() const { return GameManagementInterface::GetFormattedGameName(game); }
    std::string BundleName() const { return GameManagementInterface::GetAssetBundleName(game); }
    // Its title picture.
    std::string Glass() const { return GlassOf(game); }
    // A game that is built into the app always is.
    bool IsCached() const;
};

class AppConfig : public engine::Component, public GameList {
public:
    static inline engine::Ref<AppConfig> instance;

    // Who may play what has changed.
    static inline engine::Event<> OnAvailabilityChanged;

    const std::vector<GameConfig>& GameConfigs() const { return gameConfigs; }
    // Null for a game that this build does not offer.
    static const GameConfig* FindGame(Game game);

    // The operator's whole list of games of one kind: a game that is not in it is no longer of that kind.
    void SetNewGamesOfAvailability(const std::vector<int>& gameIds, Availability availability);

    std::optional<Availability> InitialAvailability(Game game) const override;
    Availability CurrentAvailability(Game game) const override;
    void SetCurrentAvailability(Game game, Availability availability) override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;

private:
    void NotifyGameAvailability(const std::vector<int>& hidden, const std::vector<int>& gold);

    std::vector<Game> gold;  // as shipped
    std::vector<GameConfig> gameConfigs;
};

}  // namespace casino
