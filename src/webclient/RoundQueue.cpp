#include "webclient/RoundQueue.h"

#include "engine/core/RunState.h"
#include "webclient/Persistence.h"
#include "webclient/RoundBook.h"
#include "webclient/network/APIEndpoints.h"
#include "webclient/network/NetworkRequest.h"

namespace casino {

namespace {

// After so many in a row the oldest round goes to the end of the queue, in case the fault lies with it.
constexpr int failuresBeforeNextRound = 100;

struct QueueState {
    bool isPosting = false;
    int failures = 0;
};
QueueState& TheQueue() { return engine::RunState<QueueState>(); }

// A round of somebody who has signed out since goes with the token that it was played under.
std::string TokenFor(const ScoreUpdateRequest& round) {
    return round.lmid == Persistence::Login().lmid ? Persistence::Login().token : round.token;
}

void OnPostEnded(const ScoreUpdateRequest& sent, const ScoreUpdateResponse& reply) {
    TheQueue().isPosting = false;
    auto rounds = Persistence::Rounds();
    const auto round = std::ranges::find_if(rounds, [&](const ScoreUpdateRequest& each) {
        return each.sessionId == sent.sessionId && each.dealNum == sent.dealNum;
    });
    if (round == rounds.end()) return;
    if (reply.IsNotPermitted()) round->token.clear();
    const bool goesOn = reply.IsFinal() || TokenFor(*round) != sent.token;
    if (reply.IsFinal()) {
        TheQueue().failures = 0;
        rounds.erase(round);
    } else if (++TheQueue().failures % failuresBeforeNextRound == 0) {
        std::rotate(round, round + 1, rounds.end());
    }
    Persistence::SetRounds(std::move(rounds));
    RoundBook::OnReply(sent, reply);
    if (goesOn) RoundQueue::PostNext();
}

}  // namespace

void RoundQueue::Add(const std::vector<ScoreUpdateRequest>& finished) {
    auto rounds = Persistence::Rounds();
    rounds.insert(rounds.end(), finished.begin(), finished.end());
    Persistence::SetRounds(std::move(rounds));
    PostNext();
}

void RoundQueue::PostNext() {
    const auto& rounds = Persistence::Rounds();
    const auto next =
        std::ranges::find_if(rounds, [](const auto& round) { return !TokenFor(round).empty(); });
    if (next == rounds.end() || std::exchange(TheQueue().isPosting, true)) return;
    ScoreUpdateRequest request = *next;
    request.token = TokenFor(request);
    NetworkRequest::Post<ScoreUpdateResponse>(APIEndpoints::GetUrl(APIEndpoints::ScoreUpdate), request,
                                              std::bind_front(OnPostEnded, request));
}

bool RoundQueue::HasRoundsOf(int player) {
    return std::ranges::count(Persistence::Rounds(), player, &ScoreUpdateRequest::lmid) > 0;
}

int64_t RoundQueue::NetWinOf(int player, bool isOldestUnsent) {
    int64_t sum = 0;
    bool isUnsent = isOldestUnsent;
    for (const ScoreUpdateRequest& round : Persistence::Rounds())
        if (round.lmid == player)
            sum += std::exchange(isUnsent, true) ? round.NetWin() : std::min<int64_t>(round.NetWin(), 0);
    return sum;
}

}  // namespace casino
