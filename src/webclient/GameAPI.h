// The running game's dealings with the service: its session, photographs of big hits, and
// what the service knows of the game.
#pragma once

#include <string>

#include "engine/core/Event.h"
#include "webclient/records/GameRecords.h"

namespace casino {

class GameAPI {
public:
    // The service has described the game of this id.
    static inline engine::Event<int, const std::string&> onGameInfo;

    // Opens a session. Nothing happens for a player who is not signed in, or while another request is on its
    // way. Every answer is followed by the message GetSessionSuccess.
    static void PostSessionRequest(int gameId);
    // A session belongs to one day. When the leaderboard bears another date than at its opening, the next one
    // is opened, unless a round is being played.
    static void FollowDate();
    static bool IsOpeningSession();
    // The service takes no rounds of this player, or opens no session. Signs in again, in case that is why.
    // False when it cannot be, or has not helped since a round was last booked.
    static bool RenewLogin();
    static void OnLoginAccepted();
    static void OnRoundBooked();
    static bool IsSessionValid();
    static void ClearSession();

    static void PostBigHitScreenshot(const std::string& base64Screenshot, bool isWidescreen, int dealtWin,
                                     int gameId, bool debug);
    static void AttemptReuploadOfStoredBigHit();

    static void RequestLeaderboard(int gameId);
    static void RequestGameInfo(int gameId);
    static void RequestStoplightStatus(int gameId);
};

}  // namespace casino
