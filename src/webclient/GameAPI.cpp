#include "webclient/GameAPI.h"

#include <deque>
#include <ranges>

#include "engine/Log.h"
#include "engine/store/Digest.h"
#include "foundation/GameManagementInterface.h"
#include "foundation/Messenger.h"
#include "foundation/Settings.h"
#include "webclient/APIEndpoints.h"
#include "webclient/APIInterface.h"
#include "webclient/NetworkRequest.h"
#include "webclient/Persistence.h"
#include "webclient/RunningGame.h"
#include "webclient/TextValues.h"

namespace casino {

namespace {

// A finished round on its way to the service. One that was not answered is sent again, with the same deal
// number: by that the service knows a round that it has booked already.
struct PostedRound {
    ScoreUpdateRequest request;
    int failures = 0;
};

constexpr int mostFailures = 8;

struct State {
    int totalBetOnRound = 0;
    int localDealNum = 0;  // rounds begun without a session
    int sessionRequest = 0;
    bool isOpeningSession = false;
    bool isUploadingBigHit = false;
    std::deque<PostedRound> rounds;  // not answered yet, oldest first
    bool isPosting = false;          // the first of them
    bool doesGameWait = false;       // for the last of them
};
State state;

engine::NamedTexts OfGame(int gameId) { return {{"gameid", std::to_string(gameId)}}; }

void LetGameGoOn() {
    if (std::exchange(state.doesGameWait, false) && RunningGame::instance)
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

void PostNextRound();

void OnDrawDetailsResponse(const ScoreUpdateResponse& reply) {
    state.isPosting = false;
    if (state.rounds.empty()) return;
    if (reply.requestFailed) {
        if (++state.rounds.front().failures == mostFailures) {
            engine::log::Error("A round could not be posted and is given up");
            state.rounds.pop_front();
        }
        return LetGameGoOn();
    }
    state.rounds.pop_front();
    if (reply.IsRefused()) engine::log::Warning("The service refuses a round: {}", reply.Message());
    if (!state.rounds.empty()) return PostNextRound();
    if (state.doesGameWait) return TakeAnswer(reply);
    // The game has gone on without this answer. A session that has opened since may not know of the round.
    if (!reply.IsValid()) return;
    if (RunningGame::instance && reply.bankroll) RunningGame::instance->SetTrackedCredits(*reply.bankroll);
    if (reply.dayscore) APIInterface::SetDailyScore(*reply.dayscore);
}

void PostNextRound() {
    ScoreUpdateRequest& request = state.rounds.front().request;
    request.token = Persistence::Login().token;  // it may have been renewed since
    state.isPosting = true;
    NetworkRequest::Post<ScoreUpdateResponse>(APIEndpoints::GetUrl(APIEndpoints::ScoreUpdate), request,
                                              OnDrawDetailsResponse);
}

void OnSessionResponse(SessionResponse session) {
    state.isOpeningSession = false;
    if (session.sessionid != 0) {
        session.sessionValid = true;
        session.dealnum += std::exchange(state.localDealNum, 0);
        if (RunningGame::instance) RunningGame::instance->SetTrackedCredits(session.Credits());
        if (session.dayscore) APIInterface::SetDailyScore(*session.dayscore);
        Persistence::SetSession(session);
    }
    Messenger::Broadcast<MessengerMessageType::GetSessionSuccess>(0);
    if (session.sessionValid && RunningGame::instance) RunningGame::instance->OnSessionOpened();
}

void OnBigHitResponse(const BigHitValidationResponse& reply) {
    state.isUploadingBigHit = false;
    if (!reply.success) return engine::log::Info("Screenshot post failed. Will try again later");
    Persistence::SetBigHitValidation(reply);
    Persistence::SetUserBigHit({});
}

}  // namespace

void GameAPI::Forget() { state = {}; }

void GameAPI::PostSessionRequest(int gameId) {
    const LoginResponse& login = Persistence::Login();
    if (gameId == -1 || !login.IsSignedIn() || state.isOpeningSession) return;
    state.isOpeningSession = true;
    const auto address = APIEndpoints::GetUrl(
        APIEndpoints::GameSession,
        {{"lmid", std::to_string(login.lmid)}, {"token", login.token}, {"gameid", std::to_string(gameId)}});
    NetworkRequest::Get<SessionResponse>(address,
                                         [request = ++state.sessionRequest](const SessionResponse& session) {
                                             // Otherwise it belongs to a game that the player has left.
                                             if (request == state.sessionRequest) OnSessionResponse(session);
                                         });
}

bool GameAPI::IsSessionValid() { return Persistence::Session().sessionValid; }

void GameAPI::ClearSession() {
    Persistence::ClearSession();
    ++state.sessionRequest;
    state.isOpeningSession = false;
    state.doesGameWait = false;
}

void GameAPI::UpdateDealNumber() {
    engine::log::Debug("UpdateDealNumber. SessionValid: {}", IsSessionValid() ? "True" : "False");
    ++(IsSessionValid() ? Persistence::Session().dealnum : state.localDealNum);
}

void GameAPI::ResetLocalDealNum() { state.localDealNum = 0; }
void GameAPI::SetTotalBet(int bet) { state.totalBetOnRound = bet; }
void GameAPI::AddToTotalBet(int bet) { state.totalBetOnRound += bet; }
bool GameAPI::IsPostingDrawDetails() { return state.doesGameWait; }

void GameAPI::PostDrawDetails(int totalWinnings) {
    SessionResponse& session = Persistence::Session();
    session.dealnum = std::max(session.dealnum, 1);
    const auto& [wordBeforeDeal, wordBeforeWin] = Settings::current.scoreWords;
    const std::string proof = fmt::format("{}{}{}{}{}", session.sessionid, wordBeforeDeal, session.dealnum,
                                          wordBeforeWin, totalWinnings);
    state.rounds.push_back({{.lmid = Persistence::Login().lmid,
                             .sessionId = session.sessionid,
                             .day = session.day,
                             .dealNum = session.dealnum,
                             .totalBet = state.totalBetOnRound,
                             .totalWin = totalWinnings,
                             .encryptedString = engine::Sha1Hex(proof)}});
    state.doesGameWait = true;
    if (!state.isPosting) PostNextRound();
}

void GameAPI::PostUnansweredRounds() {
    if (!state.rounds.empty() && !state.isPosting) PostNextRound();
}

void GameAPI::DropRounds() {
    if (!state.rounds.empty()) engine::log::Warning("{} rounds were never answered", state.rounds.size());
    state.rounds.clear();
    LetGameGoOn();
}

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
    state.isUploadingBigHit = true;
    NetworkRequest::Post<BigHitValidationResponse>(APIEndpoints::GetUrl(APIEndpoints::PostScreenshot),
                                                   request, OnBigHitResponse);
}

void GameAPI::AttemptReuploadOfStoredBigHit() {
    const std::string stored = Persistence::UserBigHit();
    if (state.isUploadingBigHit || stored.empty() || !Persistence::Login().IsSignedIn()) return;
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
