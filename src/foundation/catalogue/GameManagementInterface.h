// The catalogue of the games that this build offers. Every look-up answers for any game: one that is not in
// the catalogue has the id -1 and empty names.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "foundation/catalogue/GameInformation.h"
#include "foundation/ports/Port.h"

namespace casino {

// The lobby's own list of games, which may differ from the catalogue on who may play what. The lobby puts it
// into `instance`.
class GameList : public Port<GameList> {
public:
    // Nothing for games that the lobby does not list.
    virtual std::optional<Availability> InitialAvailability(Game game) const = 0;
    virtual Availability CurrentAvailability(Game game) const = 0;
    virtual void SetCurrentAvailability(Game game, Availability availability) = 0;
};

class GameManagementInterface {
public:
    using Entry = std::pair<Game, GameInformation>;

    // In the order of the catalogue. The entries live as long as the running app.
    static std::vector<Entry>& GameInfo();
    static GameInformation* Find(Game game);

    static int GetGameId(Game game);
    static std::string GetFormattedGameName(Game game);
    static std::string GetAssetBundleName(Game game);
    static std::vector<std::string> GetAssetBundleDependencies(Game game);
    static std::string GetSceneNamePrefix(Game game);
    static std::string GetRootSceneName(Game game);
    static Game GetGameFromScenePrefix(std::string_view prefix);
    static Game GetGameFromId(int id);

    // Sets who may play each game: first from the lobby's list, then from what the service said in an
    // earlier run.
    static void InitialiseGameInfo();
    static void SetInitialAvailability();
    static void CheckForUpdatedAvailability();
    // Brings the lobby's list back in line with the catalogue.
    static void RevertAvailabilityInAppSetup();

    static bool HasUpdatedAvailability(Game game);
    static std::string GetUpdatedAvailability(Game game);
    static void UpdateGameAvailability(Game game, Availability availability);
    static void SaveGameInformation(Game game, std::string_view letter);

    static int CountGames();
    static int CountGoldGames();
    static int CountNonGoldGames() { return CountGames() - CountGoldGames(); }
};

}  // namespace casino
