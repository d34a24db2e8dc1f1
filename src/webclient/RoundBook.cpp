#include "webclient/RoundBook.h"

#include "engine/Log.h"
#include "engine/Numbers.h"
#include "engine/core/RunState.h"
#include "engine/core/World.h"
#include "engine/scene/Scenes.h"
#include "engine/store/Digest.h"
#include "foundation/DefaultAnswer.h"
#include "foundation/Settings.h"
#include "foundation/catalogue/PlayMode.h"
#include "webclient/GameAPI.h"
#include "webclient/Notices.h"
#include "webclient/Persistence.h"
#include "webclient/RoundQueue.h"
#include "webclient/RunningGame.h"

namespace casino {

namespace {

// How many seconds a game waits for older rounds to be answered before its own.
constexpr double longestWaitInQueue = 5;
// Seconds of game time: one frame of unseen play, and the most that it may take altogether.
constexpr double unseenFrame = 0.25, longestUnseenPlay = 2 * 3600;

struct BookState {
    bool isRoundOpen = false;
    std::optional<ScoreUpdateRequest> toPost;  // the open round, if it is to be posted
    std::optional<double> gameWaitsSince;
    bool isPlayingUnseen = false;
    // Queued only once the clock is right again, since requests time out by it.
    std::vector<ScoreUpdateRequest> finishedUnseen;
    // The highest deal number that has been given out in each session, as far as this run knows.
    std::map<int64_t, int> lastDeals;

    // The player's balance with the operator, without the rounds in the queue.
    int64_t balance = 0;
    // The session was opened while a round was on its way, whose win may be in the balance already.
    bool isOldestWinInDoubt = false;
    // An answer to a round has named the balance since the session was asked for.
    bool isBalanceNewerThanSession = false;
};
BookState& TheBook() { return engine::RunState<BookState>(); }

bool IsOfThisPlayer(const ScoreUpdateRequest& round) { return round.lmid == Persistence::Login().lmid; }

void BeginRound() {
    const RunningGame* game = RunningGame::instance;
    // The membership does not matter here: free games that were won on the balance are booked even if it has
    // ended since.
    if (!game || game->IsUsingOfflineCredits() || PlayMode::IsTraining() || !GameAPI::IsSessionValid())
        return;
    SessionResponse& session = Persistence::Session();
    session.dealnum = engine::ToMoney(int64_t{session.dealnum} + 1);
    TheBook().lastDeals[session.sessionid] = session.dealnum;
    TheBook().toPost = {.lmid = Persistence::Login().lmid,
                        .token = Persistence::Login().token,
                        .gameId = GameAPI::GetActiveGameId(),
                        .sessionId = session.sessionid,
                        .day = session.day,
                        .dealNum = session.dealnum};
}

// Returns the round if it is to be posted.
std::optional<ScoreUpdateRequest> CloseRound(int totalWin) {
    TheBook().isRoundOpen = false;
    RoundBook::OnRoundEnds.Raise();
    auto round = std::exchange(TheBook().toPost, {});
    if (!round) return {};
    const auto& [wordBeforeDeal, wordBeforeWin] = Settings::current.scoreWords;
    round->totalWin = totalWin;
    round->encryptedString = engine::Sha1Hex(
        fmt::format("{}{}{}{}{}", round->sessionId, wordBeforeDeal, round->dealNum, wordBeforeWin, totalWin));
    return round;
}

void StopWaiting() {
    if (std::exchange(TheBook().gameWaitsSince, {}) && RunningGame::instance)
        RunningGame::instance->FinishServerConnectionState();
}

void OnRoundBooked(const ScoreUpdateRequest& round, const ScoreUpdateResponse& reply) {
    Notices::Show(reply.Message());
    if (reply.bankroll) {
        TheBook().balance = *reply.bankroll;
        TheBook().isBalanceNewerThanSession = true;
    } else {
        TheBook().balance += round.NetWin();
    }
    // The game may be another one by now.
    const bool isSameScore =
        round.gameId == GameAPI::GetActiveGameId() && round.day == Persistence::Session().day;
    if (reply.dayscore && isSameScore) GameAPI::SetDailyScore(*reply.dayscore);
    RoundBook::ShowBalance();
}

// The refusal counts only if the sign-in does.
void OnRoundRefused(const ScoreUpdateRequest& round, const ScoreUpdateResponse& reply) {
    RoundBook::ShowBalance();  // an earlier refusal may have counted while this round was running
    if (round.token != Persistence::Login().token) return;
    // The session may be what is wrong, and the next round is about to begin in it.
    if (round.sessionId == Persistence::Session().sessionid)
        GameAPI::PostSessionRequest(GameAPI::GetActiveGameId());
    GameAPI::onNotAccepted.Raise([round, message = reply.Message()] {
        if (!RoundQueue::DropOrPostAgain(round)) return;
        engine::log::Warning("Round {} of session {} is given up: bet {}, win {}", round.dealNum,
                             round.sessionId, round.totalBet, round.totalWin);
        RoundBook::ShowBalance();
        // The table has taken the bet off the score.
        GameAPI::onDailyScore.Raise(Persistence::RetrieveDailyScore(GameAPI::DailyScoreKey()));
        Notices::Show(message);
    });
}

// The table is told at once, since a bet may be pressed before the next frame.
void EndSession() {
    GameAPI::ClearSession();
    RoundBook::onSessionEnded.Raise();
}

// The next session brings the balance back.
void OnScoreNotStored() {
    Notices::Show(RoundBook::scoreNotStored);
    EndSession();
}

// The round stays in the queue.
void OnRoundDeclined(const ScoreUpdateRequest& round, const ScoreUpdateResponse& reply, bool isAwaited) {
    if (isAwaited) StopWaiting();
    // Free games that were won on the balance are played on it, and queue up behind this round.
    const bool isTold = isAwaited && !RoundBook::IsGamePlaying();
    if (!reply.IsNotPermitted()) {
        if (isTold) OnScoreNotStored();
    } else if (round.token == Persistence::Login().token) {
        GameAPI::onNotAccepted.Raise([isTold, message = reply.Message()] {
            if (isTold) Notices::ShowAndLeave(message);
        });
    }
}

void PlayUnseen() {
    const double end = engine::TheWorld().Now() + longestUnseenPlay;
    engine::TheScenes().RunActiveAhead(unseenFrame, [end] {
        StopWaiting();
        if (!RoundBook::IsGamePlaying() || engine::TheWorld().Now() >= end) return false;
        DefaultAnswer::Give();
        return true;
    });
    if (RoundBook::IsGamePlaying())
        engine::log::Error("The round that was left in {} does not end", engine::TheScenes().Active());
}

}  // namespace

void RoundBook::Stake(int amount) {
    BookState& book = TheBook();
    if (!std::exchange(book.isRoundOpen, true)) BeginRound();
    if (book.toPost) book.toPost->totalBet = engine::ToMoney(int64_t{book.toPost->totalBet} + amount);
}

bool RoundBook::IsRoundOpen() { return TheBook().isRoundOpen; }
bool RoundBook::IsAwaitingAnswer() { return TheBook().gameWaitsSince.has_value(); }
bool RoundBook::IsPlayingUnseen() { return TheBook().isPlayingUnseen; }
bool RoundBook::IsGamePlaying() { return RunningGame::instance && RunningGame::instance->IsPlaying(); }

void RoundBook::Finish(int totalWin) {
    TheBook().gameWaitsSince = engine::TheWorld().Now();
    const auto round = CloseRound(totalWin);
    if (round && !IsPlayingUnseen()) return RoundQueue::Add({*round});
    if (round) TheBook().finishedUnseen.push_back(*round);
    StopWaiting();
}

bool RoundBook::PlayToEnd() {
    BookState& book = TheBook();
    const bool wasPlaying = IsGamePlaying() || IsRoundOpen();
    book.isPlayingUnseen = true;
    if (IsGamePlaying()) PlayUnseen();
    if (IsRoundOpen()) {
        RunningGame* game = RunningGame::instance;
        if (const auto round = CloseRound(game ? game->PayWinningsSoFar() : 0))
            book.finishedUnseen.push_back(*round);
    }
    StopWaiting();
    book.isPlayingUnseen = false;
    if (!book.finishedUnseen.empty()) RoundQueue::Add(std::exchange(book.finishedUnseen, {}));
    return wasPlaying;
}

bool RoundBook::HasBalance() {
    return GameAPI::IsSessionValid() && Persistence::UserDetails().IsGoldOrSilver();
}

void RoundBook::ShowBalance() {
    if (RunningGame::instance && GameAPI::IsSessionValid() && !IsRoundOpen())
        RunningGame::instance->SetTrackedCredits(
            engine::ToMoney(TheBook().balance +
                            RoundQueue::NetWinOf(Persistence::Login().lmid, !TheBook().isOldestWinInDoubt)));
}

void RoundBook::OnReply(const ScoreUpdateRequest& round, const ScoreUpdateResponse& reply) {
    const auto since = TheBook().gameWaitsSince;
    const bool isOwnRoundNext = since && RoundQueue::IsAnswer(reply) &&
                                RoundQueue::HasRoundsOf(Persistence::Login().lmid) &&
                                engine::TheWorld().Now() < *since + longestWaitInQueue;
    if (RoundQueue::IsAnswer(reply) && !reply.IsValid())
        engine::log::Warning("The service does not book round {} of session {} yet: {}", round.dealNum,
                             round.sessionId, reply.Message());
    if (IsOfThisPlayer(round)) {
        if (RoundQueue::IsAnswer(reply)) TheBook().isOldestWinInDoubt = false;
        if (reply.IsRefused())
            OnRoundRefused(round, reply);
        else if (reply.IsValid())
            OnRoundBooked(round, reply);
        else if (RoundQueue::IsAnswer(reply))
            OnRoundDeclined(round, reply, since && !isOwnRoundNext);
    }
    if (!isOwnRoundNext) StopWaiting();
    FollowDate();
}

void RoundBook::FollowDate() {
    if (!GameAPI::IsSessionOfToday() && GameAPI::IsSessionValid() && !IsRoundOpen() && !IsGamePlaying())
        GameAPI::PostSessionRequest(GameAPI::GetActiveGameId());
}

// The service may continue an earlier session, and its answer may leave out the rounds that are waiting now,
// even if they are booked before it arrives.
void RoundBook::OnSessionRequested() {
    TheBook().isBalanceNewerThanSession = false;
    for (const ScoreUpdateRequest& round : Persistence::Rounds()) {
        int& lastDeal = TheBook().lastDeals[round.sessionId];
        lastDeal = std::max(lastDeal, round.dealNum);
    }
}

void RoundBook::OnSessionOpened(const SessionResponse& session) {
    int& dealNum = Persistence::Session().dealnum;
    dealNum = std::max(dealNum, TheBook().lastDeals[session.sessionid]);
    if (!TheBook().isBalanceNewerThanSession) {
        TheBook().balance = session.Credits();
        TheBook().isOldestWinInDoubt = RoundQueue::HasRoundsOf(Persistence::Login().lmid);
    }
    ShowBalance();
}

void RoundBook::OnPlayerLeaving() {
    const bool wasPlaying = PlayToEnd();
    EndSession();
    if (wasPlaying) Notices::GoToLobby();
}

}  // namespace casino
