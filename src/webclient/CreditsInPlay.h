// Whose credits are at stake at the table: a member's balance with the operator, free credits that nobody
// else keeps, or practice, which leaves nothing behind. This is decided here alone, from the facts, and the
// table is told. What a game still owes the player for later rounds was won on these credits, and must
// neither show nor count on any others.
#pragma once

#include <string>

#include "engine/core/Event.h"

namespace casino {

class CreditsInPlay {
public:
    // The number of the member whose balance it is, or "free", whoever plays. Empty in practice.
    static const std::string& Owner();
    // Nobody keeps what is won at the table.
    static bool AreFree();
    // They are another's now; only between two rounds.
    static inline engine::Event<> OnOtherOwner;
    // What is left of the last round was played for others, and goes from the table. Not when a member's
    // credits become free: that happens as the round ends whose line has broken, and its win is yet to be
    // seen.
    static inline engine::Event<> OnClearLastRound;

    // Looks at the facts anew. The shell around the table does so in every frame, but a round ends on the
    // credits on which it was begun, its free games and the wait for its answer included.
    static void Follow();
};

}  // namespace casino
