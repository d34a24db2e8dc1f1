// The panels around a game that the shell opens, closes and keeps informed. Each registers itself when it
// wakes; a scene may have none of them.
#pragma once

#include <optional>
#include <string>

#include "foundation/catalogue/Game.h"
#include "foundation/ports/Port.h"

namespace casino {

class Leaderboard : public Port<Leaderboard> {
public:
    virtual void SetActiveGame(Game game) = 0;
    virtual void SetShown(bool isShown) = 0;
    // Shows a message in place of the rows, which are out of date.
    virtual void ShowNoInternetAlert() = 0;
};

// The choice between the pay tables of a poker game.
class CustomPays : public Port<CustomPays> {
public:
    virtual void ShowInterface(bool isShown) = 0;
};

struct BigWinInfo {
    int winnings = 0;
    bool debug = false;            // the player is a developer
    bool isPhotographed = false;   // by PhotographTable, in this round
    double revealTime = 0;         // seconds for which the photograph has to wait
    std::string base64Screenshot;  // the panel adds it, and hands the record to InGameUIManager::PostBigHit
};

class BigWinPanel : public Port<BigWinPanel> {
public:
    virtual void OnBigWinAwarded(const BigWinInfo& win) = 0;
    // Called before OnBigWinAwarded, if the table will have changed by then. The photograph is taken after
    // `revealTime` seconds.
    virtual void PhotographTable(double /*revealTime*/) {}
    // From the award until the player has closed the panel.
    virtual bool IsCelebrating() const = 0;
    // For testers, who can see the last photograph again without posting it.
    virtual bool HasCapture() const = 0;
    virtual void ShowLastCapture() = 0;
};

// The lobby's players' club, as far as it concerns games.
class PlayersClub : public Port<PlayersClub> {
public:
    // What the next reward costs; nothing when there is none.
    virtual std::optional<int> NextRedeemable() const = 0;
    virtual bool HasReviewed() const = 0;
    // Shows the player what points can buy. Does nothing unless the lobby is open.
    virtual void ShowRedeemables() = 0;
};

}  // namespace casino
