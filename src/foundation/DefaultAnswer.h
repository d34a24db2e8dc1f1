// Answers in place of a player who has left, so that the round goes on. Whatever waits for the player listens
// to one of these two events. Both are raised before every frame until the round has ended, so a handler does
// nothing unless it is waiting just then:
//
//     Listen(DefaultAnswer::OnGoOn, [this] { if (awaitsSwipe) Spin(); });
#pragma once

#include "engine/core/Event.h"

namespace casino {

struct DefaultAnswer {
    // For what takes no skill and costs nothing: a spin, a swipe, a pick, a press to go on. The test players
    // raise it too.
    static inline engine::Event<> OnGoOn;
    // For decisions: holds stay as they are, or are the best ones if there are none; an offer is declined.
    static inline engine::Event<> OnDecide;

    static void Give() {
        OnGoOn.Raise();
        OnDecide.Raise();
    }
};

}  // namespace casino
