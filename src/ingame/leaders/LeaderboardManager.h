// Today's leaders of the running game, for gold and silver members. The list is requested again and again
// while the player keeps playing. The first leader's greeting takes the room of two places.
#pragma once

#include <vector>

#include "ingame/GamePanels.h"
#include "ingame/leaders/LeaderboardSpace.h"

namespace casino {

class DialogPanel;

class LeaderboardManager : public engine::Component, public Leaderboard {
public:
    static constexpr size_t GetMaxLeaders(bool hasVeep) { return hasVeep ? 8 : 10; }

    void SetActiveGame(Game game) override;
    void SetShown(bool isShown) override;
    void ShowNoInternetAlert() override { LeaderboardRetrieved(); }

    void RefreshLeaderboard() const;
    // Shows the list that was received last, if it is this game's.
    void LeaderboardRetrieved();

    bool disconnectLiveLeaders = false;  // no request is sent

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { Leaderboard::instance = this; }
    void OnEnable() override;

private:
    void Reset();
    engine::Routine ManageRefreshes();
    void SetVeep(std::string text);

    std::vector<engine::Ref<LeaderboardSpace>> leaderboardSpaces;
    engine::Ref<engine::SceneObject> spaces, veepBox;
    engine::Ref<engine::Label> veepText, alertText;
    std::vector<engine::Ref<engine::SceneObject>> shown;  // the board itself, or the buttons that open it
    engine::Ref<DialogPanel> drawer;                      // where the board is not always open
    engine::Insets veepRoom;                              // what the spaces leave free for the greeting
    double pauseRefreshTimeLimit = 60, refreshRate = 20;  // seconds

    Game activeLeaderboardGame = Game::Null;
    bool hasAnswer = false;  // to a request for this game's leaders
    std::optional<double> lastDeal;
    engine::RunningRoutine refreshTracker;
};

// This class hears the rounds of both kinds of game.
using KenoLeaderboardManager = LeaderboardManager;

}  // namespace casino
