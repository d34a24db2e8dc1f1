// Whose credits the running game is played on. What a game still owes the player for later rounds was won on
// them, and must neither show nor count on any others.
#pragma once

#include <string>

#include "engine/core/Event.h"

namespace casino {

class CreditsInPlay {
public:
    // The number of the member whose balance it is, or "free" for credits that nobody else keeps, whoever
    // plays. Empty in practice, which leaves nothing behind.
    static const std::string& Owner();
    // They are another's now; only between two rounds.
    static inline engine::Event<> OnOtherOwner;

    // To be called after whatever may have changed that.
    static void Follow();
};

}  // namespace casino
