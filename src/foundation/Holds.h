// Who keeps something waiting: a change of state, the next card. A hold belongs to a component and ends with
// it, so a round can be slow but never stuck.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace casino {

class Holds {
public:
    // A component may take several; each is released by itself.
    void Take(engine::Component& holder) { holders.push_back({holder, {}, false}); }
    void Release(engine::Component& holder);
    // Starts the routine on its component, and holds until it has ended.
    void TakeWhile(engine::Component& holder, engine::Routine routine);

    bool IsHeld() const;
    // For reports: "SpinWheel of Table/Stage/Wheel", or "nobody".
    std::string Holders() const;

private:
    struct Hold {
        engine::Ref<engine::Component> holder;
        engine::RunningRoutine routine;
        bool endsWithRoutine;
    };
    mutable std::vector<Hold> holders;
};

}  // namespace casino
