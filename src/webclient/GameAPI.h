// The running game's dealings with the service: its session, its posted rounds, photographs of big hits, and
// what the service knows of the game.
#pragma once

#include <string>

#include "engine/core/Event.h"
#include "webclient/records/GameRecords.h"

namespace casino {

class GameAPI {
public:
    // The service has described the running game.
    static inline engine::Event<const std::string&> onGameInfo;

    // Opens a session. Nothing happens for a player who is not signed in, or while another request is on its
    // way. Every answer is followed by the message GetSessionSuccess.
    static void PostSessionRequest(int gameId);
    static bool IsSessionValid();
    static void ClearSession();
    // The player signs out: the game need not wait for an answer any more.
    static void LeaveSession();

    // A round begins.
    static void UpdateDealNumber();
    static void ResetLocalDealNum();
    static void SetTotalBet(int bet);
    static void AddToTotalBet(int bet);
    // Posts a finished round. The running game hears of it in any case: within a few seconds it goes on.
    static void PostDrawDetails(int totalWinnings);
    static bool IsPostingDrawDetails();
    // Those of this player that the service has not answered, also from earlier runs of the app.
    static void PostUnansweredRounds();

    static void PostBigHitScreenshot(const std::string& base64Screenshot, bool isWidescreen, int dealtWin,
                                     int gameId, bool debug);
    static void AttemptReuploadOfStoredBigHit();

    static void RequestLeaderboard(int gameId);
    static void RequestGameInfo(int gameId);
    static void RequestStoplightStatus(int gameId);
};

}  // namespace casino
