// The finished rounds that the service has neither booked nor refused. They are kept on the device and posted
// one at a time, each with the deal number that it had: by that the service knows a round that it has booked
// already. One that it declines for now pauses, and the others go past it.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Event.h"
#include "webclient/records/GameRecords.h"

namespace casino {

class RoundQueue {
public:
    // To a posted round, or the lack of one.
    static inline engine::Event<const ScoreUpdateRequest&, const ScoreUpdateResponse&> onReply;

    // From here on the rounds outlive the process.
    static void Add(const std::vector<ScoreUpdateRequest>& finished);
    // Tries again, also what earlier runs of the app have left.
    static void PostNext();

    // The service has booked, refused or declined the round. Otherwise its answer is as good as lost.
    static bool IsAnswer(const ScoreUpdateResponse& reply);

    // Apart from those that were declined.
    static bool HasRoundsOf(int player);
    // What the waiting rounds of a player will add to a balance that the service has just named. The oldest
    // may be in it already unless it is known to be unsent, or was declined: then only its loss counts.
    static int64_t NetWinOf(int player, bool isOldestUnsent);
};

}  // namespace casino
