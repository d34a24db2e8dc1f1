#include "webclient/GameAPI.h"

#include <ranges>

#include "engine/Log.h"
#include "engine/core/RunState.h"
#include "foundation/catalogue/GameManagementInterface.h"
#include "foundation/messages/Messenger.h"
#include "webclient/Freshness.h"
#include "webclient/GrowingPause.h"
#include "webclient/Persistence.h"
#include "webclient/RunningGame.h"
#include "webclient/network/APIEndpoints.h"
#include "webclient/network/NetworkRequest.h"
#include "webclient/records/TextValues.h"

namespace casino {

namespace {

struct SessionState {
    int sessionRequest = 0;
    int refusedGame = -1;  // the last one for which the service has opened no session
    int leaderboardRequest = 0, leaderboardReply = 0;
    Freshness leaderboard{0};  // never late: with a new date begins a new session
    bool isOpeningSession = false;
    // The date that the latest leaderboard had when a session was requested: for the session on its way, and
    // for the open one.
    std::string dateAsked, date;
    bool isUploadingBigHit = false;
    GrowingPause bigHitPause;
};
SessionState& TheSession() { return engine::RunState<SessionState>(); }

engine::NamedTexts OfGame(int gameId) { return {{"gameid", std::to_string(gameId)}}; }

// A member is refused a session when the sign-in has expired, or when the service does not know the game.
void OnSessionRefused(int gameId) {
    GameAPI::onNotAccepted.Raise([gameId] {
        if (std::exchange(TheSession().refusedGame, gameId) != gameId)
            engine::log::Warning("The service opens no session for game {}: its rounds are not posted",
                                 gameId);
    });
}

void OnSessionResponse(int gameId, SessionResponse session) {
    TheSession().isOpeningSession = false;
    if (session.sessionid != 0) {
        session.sessionValid = true;
        TheSession().date = TheSession().dateAsked;
        Persistence::SetSession(session);
        GameAPI::onSessionOpened.Raise(session);
        if (session.dayscore) GameAPI::SetDailyScore(*session.dayscore);
    } else if (!session.requestFailed) {
        OnSessionRefused(gameId);
    }
    Messenger::Broadcast<MessengerMessageType::GetSessionSuccess>(0);
}

void OnBigHitResponse(const BigHitValidationResponse& reply, const std::string& posted) {
    TheSession().isUploadingBigHit = false;
    // Another big hit may be waiting by now.
    const bool isLatest = Persistence::UserBigHit() == posted;
    if (!reply.success) {
        if (isLatest) TheSession().bigHitPause.Begin();
        return engine::log::Info("Screenshot post failed. Will try again later");
    }
    Persistence::SetBigHitValidation(reply);
    if (isLatest) Persistence::SetUserBigHit({});
}

}  // namespace

void GameAPI::PostSessionRequest(int gameId) {
    const LoginResponse& login = Persistence::Login();
    if (gameId == -1 || !login.IsSignedIn() || TheSession().isOpeningSession) return;
    TheSession().isOpeningSession = true;
    TheSession().dateAsked = Persistence::Leaderboard().thedate;
    onSessionRequested.Raise();
    engine::NamedTexts parameters = login.Signature();
    parameters.emplace_back("gameid", std::to_string(gameId));
    constexpr bool isRepeatable = true;  // a session that nobody heard of stays empty
    NetworkRequest::Get<SessionResponse>(
        APIEndpoints::GetUrl(APIEndpoints::GameSession, parameters),
        [gameId, request = ++TheSession().sessionRequest](const SessionResponse& session) {
            // Otherwise the session belongs to a game that the player has left.
            if (request == TheSession().sessionRequest) OnSessionResponse(gameId, session);
        },
        isRepeatable);
}

bool GameAPI::IsSessionOfToday() {
    const std::string& today = Persistence::Leaderboard().thedate;
    std::string& date = TheSession().date;
    if (date.empty()) date = today;
    return today.empty() || date == today;
}

bool GameAPI::IsOpeningSession() { return TheSession().isOpeningSession; }
bool GameAPI::IsSessionValid() { return Persistence::Session().sessionValid; }

void GameAPI::ClearSession() {
    Persistence::ClearSession();
    ++TheSession().sessionRequest;
    TheSession().isOpeningSession = false;
}

int GameAPI::GetActiveGameId() {
    return RunningGame::instance ? GameManagementInterface::GetGameId(RunningGame::instance->GetGame()) : -1;
}

// A guest's key has no name in it.
std::string GameAPI::DailyScoreKey() {
    return fmt::format("{}DailyScore{}", Persistence::LoginCredentials().username, GetActiveGameId());
}
void GameAPI::SetDailyScore(int score) {
    Persistence::PersistDailyScore(DailyScoreKey(), score);
    onDailyScore.Raise(score);
}

void GameAPI::PostBigHitScreenshot(const std::string& base64Screenshot, bool isWidescreen, int dealtWin,
                                   int gameId, bool debug) {
    const LoginResponse& login = Persistence::Login();
    if (!login.IsSignedIn()) return;
    const std::string kept = fmt::format("{}|{}|{}|{}|{}", gameId, isWidescreen ? "w" : "n", dealtWin,
                                         base64Screenshot, debug ? "True" : "False");
    if (kept != Persistence::UserBigHit()) TheSession().bigHitPause = {};
    Persistence::SetUserBigHit(kept);
    const int deal = IsSessionValid() ? Persistence::Session().dealnum : 0;
    const UploadBigHitRequest request{.lmid = login.lmid,
                                      .sessionToken = login.token,
                                      .gameId = gameId,
                                      .base64Image = base64Screenshot,
                                      .dealNum = std::to_string(deal),
                                      .totalWin = std::to_string(dealtWin),
                                      .isWidescreen = isWidescreen,
                                      .debug = debug};
    TheSession().isUploadingBigHit = true;
    NetworkRequest::Post<BigHitValidationResponse>(
        APIEndpoints::GetUrl(APIEndpoints::PostScreenshot), request,
        [kept](const BigHitValidationResponse& reply) { OnBigHitResponse(reply, kept); });
}

void GameAPI::AttemptReuploadOfStoredBigHit() {
    const std::string stored = Persistence::UserBigHit();
    if (TheSession().isUploadingBigHit || stored.empty() || !Persistence::Login().IsSignedIn() ||
        !TheSession().bigHitPause.IsOver())
        return;
    std::vector<std::string> parts;
    for (const auto part : std::views::split(stored, '|')) parts.emplace_back(part.begin(), part.end());
    if (parts.size() != 5 || parts[0] == "-1") {
        engine::log::Warning("A stored big hit cannot be read");
        return Persistence::SetUserBigHit({});
    }
    PostBigHitScreenshot(parts[3], parts[1] == "w", ReadInt(parts[2]), ReadInt(parts[0]), parts[4] == "True");
}

bool GameAPI::IsDateDue() { return IsSessionValid() && TheSession().leaderboard.HasEnded(); }

void GameAPI::RequestLeaderboard(int gameId) {
    TheSession().leaderboard.OnAsked();
    NetworkRequest::Get<LeaderboardResponse>(
        APIEndpoints::GetUrl(APIEndpoints::Leaderboard, OfGame(gameId)),
        [gameId, request = ++TheSession().leaderboardRequest](LeaderboardResponse reply) {
            if (reply.requestFailed) TheSession().leaderboard.End();
            // A late answer does not take the place of a newer one.
            if (reply.success && request > TheSession().leaderboardReply) {
                TheSession().leaderboardReply = request;
                reply.game = GameManagementInterface::GetGameFromId(gameId);
                Persistence::SetLeaderboard(reply);
            }
            Messenger::Broadcast<MessengerMessageType::LeaderboardsRetrieved>(true);
        });
}

void GameAPI::RequestGameInfo(int gameId) {
    NetworkRequest::Get<GameInfoResponse>(APIEndpoints::GetUrl(APIEndpoints::GameInfo, OfGame(gameId)),
                                          [gameId](const GameInfoResponse& reply) {
                                              if (reply.success)
                                                  onGameInfo.Raise(gameId, reply.desc);
                                              else
                                                  engine::log::Info("Game Info response failed");
                                          });
}

void GameAPI::RequestStoplightStatus(int gameId) {
    NetworkRequest::Get<StoplightResponse>(APIEndpoints::GetUrl(APIEndpoints::Stoplight, OfGame(gameId)),
                                           [gameId](const StoplightResponse& reply) {
                                               if (!reply.success) return;
                                               Persistence::SetStoplightStatusForGame(gameId, reply.training);
                                               onStoplightOverrideSaved.Raise();
                                           });
}

}  // namespace casino
