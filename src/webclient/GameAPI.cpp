#include "webclient/GameAPI.h"

#include <chrono>
#include <ranges>

#include "engine/Log.h"
#include "engine/core/RunState.h"
#include "engine/store/Digest.h"
#include "foundation/Settings.h"
#include "foundation/catalogue/GameManagementInterface.h"
#include "foundation/messages/Messenger.h"
#include "webclient/APIInterface.h"
#include "webclient/Persistence.h"
#include "webclient/RunningGame.h"
#include "webclient/network/APIEndpoints.h"
#include "webclient/network/NetworkRequest.h"
#include "webclient/records/TextValues.h"

namespace casino {

namespace {

// After so many in a row, which take more than an hour, the oldest round is given up: it holds up the others.
constexpr int mostFailures = 1000;

using Clock = std::chrono::steady_clock;

struct SessionState {
    int totalBetOnRound = 0;
    int localDealNum = 0;  // rounds begun without a session
    int sessionRequest = 0;
    bool isOpeningSession = false;
    bool isUploadingBigHit = false;
    bool isPosting = false;     // the oldest unanswered round
    bool doesGameWait = false;  // for the latest
    Clock::time_point waitsUntil;
    int failures = 0;
};
SessionState& TheSession() { return engine::RunState<SessionState>(); }

engine::NamedTexts OfGame(int gameId) { return {{"gameid", std::to_string(gameId)}}; }

void LetGameGoOn() {
    if (std::exchange(TheSession().doesGameWait, false) && RunningGame::instance)
        RunningGame::instance->FinishServerConnectionState();
}

// The service has answered the round that the game waits for.
void TakeAnswer(const ScoreUpdateResponse& reply) {
    RunningGame* game = RunningGame::instance;
    if (reply.IsRefused()) {
        APIInterface::ShowUserAlert(reply.Message());
        GameAPI::PostSessionRequest(APIInterface::GetActiveGameId());
    } else if (!reply.permitted) {
        if (APIInterface::GetUser().IsBasic()) {
            APIInterface::ShowUserAlert_KickoutToMenu("Updating daily score failed. Returning to main menu.");
        } else {
            APIInterface::ShowUserAlert("Updating daily score failed. Activating offline credits.");
            if (game) game->ActivateOfflineCredits();
        }
    } else if (!reply.IsValid()) {
        APIInterface::ShowUserAlert_KickoutToMenu(reply.Message());
    } else {
        APIInterface::ShowUserAlert(reply.Message());
        if (game && reply.bankroll) game->SetCredits(*reply.bankroll);
        if (reply.dayscore) APIInterface::SetDailyScore(*reply.dayscore);
    }
    LetGameGoOn();
}

void ForgetRound(const ScoreUpdateRequest& round) {
    auto rounds = Persistence::Rounds();
    std::erase_if(rounds, [&](const ScoreUpdateRequest& each) {
        return each.sessionId == round.sessionId && each.dealNum == round.dealNum;
    });
    Persistence::SetRounds(std::move(rounds));
}

bool PostNextRound();

void OnDrawDetailsResponse(const ScoreUpdateRequest& round, const ScoreUpdateResponse& reply) {
    TheSession().isPosting = false;
    if (reply.requestFailed) {
        if (++TheSession().failures == mostFailures) {
            engine::log::Error("A round could not be posted and is given up");
            TheSession().failures = 0;
            ForgetRound(round);
        }
        return LetGameGoOn();
    }
    TheSession().failures = 0;
    ForgetRound(round);
    if (reply.IsRefused()) engine::log::Warning("The service refuses a round: {}", reply.Message());
    if (PostNextRound()) {
        if (Clock::now() > TheSession().waitsUntil) LetGameGoOn();
        return;
    }
    if (TheSession().doesGameWait) return TakeAnswer(reply);
    // The game has gone on without this answer, and may be another one by now.
    if (!reply.IsValid() || round.lmid != Persistence::Login().lmid) return;
    if (RunningGame::instance && reply.bankroll) RunningGame::instance->SetTrackedCredits(*reply.bankroll);
    if (reply.dayscore && round.sessionId == Persistence::Session().sessionid)
        APIInterface::SetDailyScore(*reply.dayscore);
}

// One round at a time, and each with the deal number that it had: by that the service knows a round that it
// has booked already. False when this player has none left.
bool PostNextRound() {
    const LoginResponse& login = Persistence::Login();
    const auto& rounds = Persistence::Rounds();
    const auto next = std::ranges::find(rounds, login.lmid, &ScoreUpdateRequest::lmid);
    if (next == rounds.end()) return false;
    if (std::exchange(TheSession().isPosting, true)) return true;
    ScoreUpdateRequest request = *next;
    request.token = login.token;
    NetworkRequest::Post<ScoreUpdateResponse>(
        APIEndpoints::GetUrl(APIEndpoints::ScoreUpdate), request,
        [request](const ScoreUpdateResponse& reply) { OnDrawDetailsResponse(request, reply); });
    return true;
}

void OnSessionResponse(SessionResponse session) {
    TheSession().isOpeningSession = false;
    if (session.sessionid != 0) {
        session.sessionValid = true;
        session.dealnum += std::exchange(TheSession().localDealNum, 0);
        if (RunningGame::instance) RunningGame::instance->SetTrackedCredits(session.Credits());
        if (session.dayscore) APIInterface::SetDailyScore(*session.dayscore);
        Persistence::SetSession(session);
    }
    Messenger::Broadcast<MessengerMessageType::GetSessionSuccess>(0);
    if (session.sessionValid && RunningGame::instance) RunningGame::instance->OnSessionOpened();
}

void OnBigHitResponse(const BigHitValidationResponse& reply) {
    TheSession().isUploadingBigHit = false;
    if (!reply.success) return engine::log::Info("Screenshot post failed. Will try again later");
    Persistence::SetBigHitValidation(reply);
    Persistence::SetUserBigHit({});
}

}  // namespace

void GameAPI::PostSessionRequest(int gameId) {
    const LoginResponse& login = Persistence::Login();
    if (gameId == -1 || !login.IsSignedIn() || TheSession().isOpeningSession) return;
    TheSession().isOpeningSession = true;
    const auto address = APIEndpoints::GetUrl(
        APIEndpoints::GameSession,
        {{"lmid", std::to_string(login.lmid)}, {"token", login.token}, {"gameid", std::to_string(gameId)}});
    NetworkRequest::Get<SessionResponse>(
        address, [request = ++TheSession().sessionRequest](const SessionResponse& session) {
            // Otherwise it belongs to a game that the player has left.
            if (request == TheSession().sessionRequest) OnSessionResponse(session);
        });
}

bool GameAPI::IsSessionValid() { return Persistence::Session().sessionValid; }

void GameAPI::ClearSession() {
    Persistence::ClearSession();
    ++TheSession().sessionRequest;
    TheSession().isOpeningSession = false;
    TheSession().doesGameWait = false;
}

void GameAPI::LeaveSession() {
    LetGameGoOn();
    ClearSession();
}

void GameAPI::UpdateDealNumber() {
    engine::log::Debug("UpdateDealNumber. SessionValid: {}", IsSessionValid() ? "True" : "False");
    ++(IsSessionValid() ? Persistence::Session().dealnum : TheSession().localDealNum);
}

void GameAPI::ResetLocalDealNum() { TheSession().localDealNum = 0; }
void GameAPI::SetTotalBet(int bet) { TheSession().totalBetOnRound = bet; }
void GameAPI::AddToTotalBet(int bet) { TheSession().totalBetOnRound += bet; }
bool GameAPI::IsPostingDrawDetails() { return TheSession().doesGameWait; }

void GameAPI::PostDrawDetails(int totalWinnings) {
    SessionResponse& session = Persistence::Session();
    session.dealnum = std::max(session.dealnum, 1);
    const auto& [wordBeforeDeal, wordBeforeWin] = Settings::current.scoreWords;
    const std::string proof = fmt::format("{}{}{}{}{}", session.sessionid, wordBeforeDeal, session.dealnum,
                                          wordBeforeWin, totalWinnings);
    auto rounds = Persistence::Rounds();
    rounds.push_back({.lmid = Persistence::Login().lmid,
                      .sessionId = session.sessionid,
                      .day = session.day,
                      .dealNum = session.dealnum,
                      .totalBet = TheSession().totalBetOnRound,
                      .totalWin = totalWinnings,
                      .encryptedString = engine::Sha1Hex(proof)});
    Persistence::SetRounds(std::move(rounds));
    TheSession().doesGameWait = true;
    TheSession().waitsUntil = Clock::now() + std::chrono::seconds(5);
    PostNextRound();
}

void GameAPI::PostUnansweredRounds() { PostNextRound(); }

void GameAPI::PostBigHitScreenshot(const std::string& base64Screenshot, bool isWidescreen, int dealtWin,
                                   int gameId, bool debug) {
    const LoginResponse& login = Persistence::Login();
    if (!login.IsSignedIn()) return;
    Persistence::SetUserBigHit(fmt::format("{}|{}|{}|{}|{}", gameId, isWidescreen ? "w" : "n", dealtWin,
                                           base64Screenshot, debug ? "True" : "False"));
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
    NetworkRequest::Post<BigHitValidationResponse>(APIEndpoints::GetUrl(APIEndpoints::PostScreenshot),
                                                   request, OnBigHitResponse);
}

void GameAPI::AttemptReuploadOfStoredBigHit() {
    const std::string stored = Persistence::UserBigHit();
    if (TheSession().isUploadingBigHit || stored.empty() || !Persistence::Login().IsSignedIn()) return;
    std::vector<std::string> parts;
    for (const auto part : std::views::split(stored, '|')) parts.emplace_back(part.begin(), part.end());
    if (parts.size() != 5 || parts[0] == "-1") {
        engine::log::Warning("A stored big hit cannot be read");
        return Persistence::SetUserBigHit({});
    }
    PostBigHitScreenshot(parts[3], parts[1] == "w", ReadInt(parts[2]), ReadInt(parts[0]), parts[4] == "True");
}

void GameAPI::RequestLeaderboard(int gameId) {
    NetworkRequest::Get<LeaderboardResponse>(
        APIEndpoints::GetUrl(APIEndpoints::Leaderboard, OfGame(gameId)), [](LeaderboardResponse reply) {
            if (reply.success) {
                reply.game = GameManagementInterface::GetGameFromId(APIInterface::GetActiveGameId());
                Persistence::SetLeaderboard(reply);
            }
            Messenger::Broadcast<MessengerMessageType::LeaderboardsRetrieved>(true);
        });
}

void GameAPI::RequestGameInfo(int gameId) {
    NetworkRequest::Get<GameInfoResponse>(APIEndpoints::GetUrl(APIEndpoints::GameInfo, OfGame(gameId)),
                                          [](const GameInfoResponse& reply) {
                                              if (reply.success)
                                                  onGameInfo.Raise(reply.desc);
                                              else
                                                  engine::log::Info("Game Info response failed");
                                          });
}

void GameAPI::RequestStoplightStatus(int gameId) {
    NetworkRequest::Get<StoplightResponse>(APIEndpoints::GetUrl(APIEndpoints::Stoplight, OfGame(gameId)),
                                           [gameId](const StoplightResponse& reply) {
                                               if (!reply.success) return;
                                               Persistence::SetStoplightStatusForGame(gameId, reply.training);
                                               APIInterface::onStoplightOverrideSaved.Raise();
                                           });
}

}  // namespace casino
