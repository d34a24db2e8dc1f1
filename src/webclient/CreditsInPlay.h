// Decides whose credits are at stake at the table: a member's balance with the operator, free credits that
// nobody else keeps track of, or practice, which leaves nothing behind. This is decided only here, and the
// table is told. What a game still owes the player for later rounds was won on these credits, and must
// neither show nor count while others are in play.
#pragma once

#include <string>

#include "engine/core/Event.h"

namespace casino {

class CreditsInPlay {
public:
    // The id of the member whose balance it is; "free" for free credits, whoever plays; empty in practice.
    static const std::string& Owner();
    // Whether the table plays for free credits.
    static bool AreFree();
    // The credits now belong to another owner. Raised only between two rounds.
    static inline engine::Event<> OnOtherOwner;
    // What is left of the last round on the table is to be cleared: it was played for other credits, or the
    // player has chosen what to play next. Not raised when free credits replace a member's: that happens at
    // the end of a round that lost its connection, and the player has yet to see its win.
    static inline engine::Event<> OnClearLastRound;

    // Checks whose credits are in play now. The shell around the table calls this in every frame, but a round
    // ends on the credits that it began on, including its free games and the wait for its answer.
    static void Follow();
};

}  // namespace casino
