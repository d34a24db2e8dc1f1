// The finished rounds that the service has not booked. They are kept on the device and posted one at a time,
// each with its original deal number, by which the service recognises a round that it has already booked. One
// that it declines or refuses is paused, and the others overtake it.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Event.h"
#include "webclient/records/GameRecords.h"

namespace casino {

class RoundQueue {
public:
    // The answer to a posted round, or the lack of one.
    static inline engine::Event<const ScoreUpdateRequest&, const ScoreUpdateResponse&> onReply;

    // Puts finished rounds into the queue. From here on they outlive the process.
    static void Add(const std::vector<ScoreUpdateRequest>& finished);
    // For a round that the service has refused although the sign-in counts. After the first refusal the round
    // is posted once more, since the service may have been down until a moment ago; after the second it is
    // dropped. Returns whether it was.
    static bool DropOrPostAgain(const ScoreUpdateRequest& refused);
    // Posts the next round, which may be left from an earlier run of the app, unless another is on its way.
    static void PostNext();

    // Whether the service has booked, refused or declined the round. Otherwise its answer is as good as lost.
    static bool IsAnswer(const ScoreUpdateResponse& reply);

    // Whether rounds of this player are waiting, apart from those that were declined.
    static bool HasRoundsOf(int player);
    // What the waiting rounds of a player will add to the balance that the service has named. Unless the
    // oldest is known to be unsent, or was declined, the balance may include it already: then it counts only
    // if it is a loss.
    static int64_t NetWinOf(int player, bool isOldestUnsent);
};

}  // namespace casino
