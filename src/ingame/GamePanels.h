// The panels around a game that the shell opens, closes and tells of what happens. Each enters itself when it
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
    // In place of its rows, which are out of date.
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
    // Before that, where the table will have changed by then. After so many seconds, as above.
    virtual void PhotographTable(double /*revealTime*/) {}
    // For testers: the last photograph once more, without posting it.
    virtual bool HasCapture() const = 0;
    virtual void ShowLastCapture() = 0;
};

// The lobby's players' club, as far as games have to do with it.
class PlayersClub : public Port<PlayersClub> {
public:
    // What the next reward costs; nothing when there is none to be had.
    virtual std::optional<int> NextRedeemable() const = 0;
    virtual bool HasReviewed() const = 0;
    // Only while the lobby is open.
    virtual void ShowRedeemables() = 0;
};

}  // namespace casino
