// The games as this installation has them: who may play them, and which are there for offline play. The lobby
// uses AppConfig's list instead.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "foundation/catalogue/GameManagementInterface.h"

namespace casino {

struct GameInfo {
    enum class Availability : uint8_t { Free, Standard, Gold, Hidden };

    Game game = Game::Null;
    Availability availability = Availability::Standard;
    bool isCached = false;

    std::string GameName() const { return GameManagementInterface::GetFormattedGameName(game); }
    int GameID() const { return GameManagementInterface::GetGameId(game); }
    std::string BundleName() const { return GameManagementInterface::GetAssetBundleName(game); }
    // Checks the cache, and remembers the result.
    bool CheckCache();
};

class AppSetup : public engine::Component {
public:
    static inline engine::Ref<AppSetup> instance;

    const std::vector<GameInfo>& GetAllGames() const { return gameInfos; }
    // Null for a game without a record.
    GameInfo* GetGame(Game game);
    void UpdateAvailabilityForGame(Game game, GameInfo::Availability availability, bool isCached);
    // A free game stays free.
    void SetAvailabilityAsStandard(Game game);

    // Makes the copy that a reset goes back to. Without a copy, a reset changes nothing.
    void DuplicateSelf() { gameInfoCopies = gameInfos; }
    void ResetToDefaults();

protected:
    void OnWake() override;

private:
    std::vector<GameInfo> gameInfos, gameInfoCopies;
};

}  // namespace casino
