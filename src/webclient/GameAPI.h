// The running game's dealings with the service: its session, photographs of big hits, and what the service
// knows of the game.
#pragma once

#include <functional>
#include <string>

#include "engine/core/Event.h"
#include "webclient/records/GameRecords.h"

namespace casino {

class GameAPI {
public:
    // The service has described the game of this id.
    static inline engine::Event<int, const std::string&> onGameInfo;

    // The service has not accepted a round, or opens no session. Perhaps the sign-in has expired; the function
    // that comes with this event is to be called if it has not.
    static inline engine::Event<const std::function<void()>&> onNotAccepted;

    // Opens a session. Nothing happens for a player who is not signed in, or while another request is on its
    // way. Every answer is followed by the message GetSessionSuccess.
    static void PostSessionRequest(int gameId);
    // For RoundBook.
    static inline engine::Event<> onSessionRequested;
    static inline engine::Event<const SessionResponse&> onSessionOpened;
    static bool IsOpeningSession();
    static bool IsSessionOfToday();
    static bool IsSessionValid();
    static void ClearSession();

    // The game's id on the service; -1 without a game.
    static int GetActiveGameId();
    // The daily score of the running game has been set.
    static inline engine::Event<int> onDailyScore;
    static std::string DailyScoreKey();
    static void SetDailyScore(int score);

    static void PostBigHitScreenshot(const std::string& base64Screenshot, bool isWidescreen, int dealtWin,
                                     int gameId, bool debug);
    static void AttemptReuploadOfStoredBigHit();

    static void RequestLeaderboard(int gameId);
    // Whether the leaderboard's date may be yesterday's.
    static bool IsDateDue();
    static void RequestGameInfo(int gameId);
    static void RequestStoplightStatus(int gameId);
    static inline engine::Event<> onStoplightOverrideSaved;
};

}  // namespace casino
