#include "webclient/RoundQueue.h"

#include "engine/core/RunState.h"
#include "webclient/GrowingPause.h"
#include "webclient/Persistence.h"
#include "webclient/network/APIEndpoints.h"
#include "webclient/network/NetworkRequest.h"

namespace casino {

namespace {

// After this many failures in a row the oldest round moves to the end of the queue, in case it is to blame.
constexpr int failuresBeforeNextRound = 100;

struct QueueState {
    bool isPosting = false;
    int failures = 0;
    struct Declined {
        GrowingPause pause;  // before the round is posted again
        bool wasRefused = false;
    };
    std::map<std::pair<int64_t, int>, Declined> declined;  // by session and deal number
};
QueueState& TheQueue() { return engine::RunState<QueueState>(); }

// A round of somebody who has signed out since is sent with the token that it was played under.
std::string TokenFor(const ScoreUpdateRequest& round) {
    return round.lmid == Persistence::Login().lmid ? Persistence::Login().token : round.token;
}

std::pair<int64_t, int> KeyOf(const ScoreUpdateRequest& round) { return {round.sessionId, round.dealNum}; }
bool WasDeclined(const ScoreUpdateRequest& round) { return TheQueue().declined.contains(KeyOf(round)); }

void OnPostEnded(const ScoreUpdateRequest& sent, const ScoreUpdateResponse& reply) {
    TheQueue().isPosting = false;
    auto rounds = Persistence::Rounds();
    const auto round = std::ranges::find(rounds, KeyOf(sent), KeyOf);
    if (round == rounds.end()) return;
    if (reply.IsNotPermitted() || reply.IsRefused()) round->token.clear();
    // An old token is blamed only once: something else may be wrong.
    const bool wasTokenOld = TokenFor(*round) != sent.token && !WasDeclined(sent);
    const bool isAnswer = RoundQueue::IsAnswer(reply);
    TheQueue().failures = isAnswer ? 0 : TheQueue().failures + 1;
    if (reply.IsBooked()) {
        TheQueue().declined.erase(KeyOf(sent));
        rounds.erase(round);
    } else if (isAnswer && !wasTokenOld) {
        TheQueue().declined[KeyOf(sent)].pause.Begin();
        std::rotate(round, round + 1, rounds.end());
    } else if (TheQueue().failures == failuresBeforeNextRound) {
        TheQueue().failures = 0;
        std::rotate(round, round + 1, rounds.end());
    }
    Persistence::SetRounds(std::move(rounds));
    RoundQueue::onReply.Raise(sent, reply);
    if (isAnswer || wasTokenOld) RoundQueue::PostNext();
}

}  // namespace

void RoundQueue::Add(const std::vector<ScoreUpdateRequest>& finished) {
    auto rounds = Persistence::Rounds();
    const auto declined = std::ranges::find_if(rounds, WasDeclined);
    rounds.insert(declined, finished.begin(), finished.end());
    Persistence::SetRounds(std::move(rounds));
    PostNext();
}

bool RoundQueue::DropOrPostAgain(const ScoreUpdateRequest& refused) {
    auto rounds = Persistence::Rounds();
    const auto round = std::ranges::find(rounds, KeyOf(refused), KeyOf);
    if (round == rounds.end()) return false;
    auto& declined = TheQueue().declined[KeyOf(refused)];
    if (!std::exchange(declined.wasRefused, true)) {
        declined.pause = {};
        PostNext();
        return false;
    }
    TheQueue().declined.erase(KeyOf(refused));
    rounds.erase(round);
    Persistence::SetRounds(std::move(rounds));
    return true;
}

void RoundQueue::PostNext() {
    const auto& rounds = Persistence::Rounds();
    const auto next = std::ranges::find_if(rounds, [](const auto& round) {
        return !TokenFor(round).empty() &&
               (!WasDeclined(round) || TheQueue().declined.at(KeyOf(round)).pause.IsOver());
    });
    if (next == rounds.end() || std::exchange(TheQueue().isPosting, true)) return;
    ScoreUpdateRequest request = *next;
    request.token = TokenFor(request);
    constexpr bool isRepeatable = true;  // the service books a round once, however often it comes
    NetworkRequest::Post<ScoreUpdateResponse>(APIEndpoints::GetUrl(APIEndpoints::ScoreUpdate), request,
                                              std::bind_front(OnPostEnded, request), isRepeatable);
}

bool RoundQueue::IsAnswer(const ScoreUpdateResponse& reply) { return reply.success || reply.permitted; }

bool RoundQueue::HasRoundsOf(int player) {
    return std::ranges::any_of(Persistence::Rounds(), [&](const auto& round) {
        return round.lmid == player && !WasDeclined(round);
    });
}

int64_t RoundQueue::NetWinOf(int player, bool isOldestUnsent) {
    int64_t sum = 0;
    bool isUnsent = isOldestUnsent;
    for (const ScoreUpdateRequest& round : Persistence::Rounds())
        if (round.lmid == player)
            sum += std::exchange(isUnsent, true) || WasDeclined(round) ? round.NetWin()
                                                                       : std::min<int64_t>(round.NetWin(), 0);
    return sum;
}

}  // namespace casino
