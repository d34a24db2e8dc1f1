// What a round does where it would wait for a player who has left. Whatever waits for the player listens to
// one of these. They are raised before every frame, so a handler does nothing unless it is waiting just then:
//
//     Listen(DefaultAnswer::OnGoOn, [this] { if (awaitsSwipe) Spin(); });
#pragma once

#include "engine/core/Event.h"

namespace casino {

struct DefaultAnswer {
    // For what takes no skill and costs nothing: a spin, a swipe, a pick, a press to go on. The test players
    // raise it too.
    static inline engine::Event<> OnGoOn;
    // For what a player thinks about: the holds stay as they stand, an offer is declined.
    static inline engine::Event<> OnDecide;

    static void Give() {
        OnGoOn.Raise();
        OnDecide.Raise();
    }
};

}  // namespace casino
