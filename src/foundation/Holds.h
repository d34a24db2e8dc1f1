// Keeps something waiting, such as a change of state or the next card, until all who hold it have let go. A
// hold belongs to a component and ends with it, so a round can be slow but never stuck.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace casino {

class Holds {
public:
    // A component may take several; each is released separately.
    void Take(engine::Component& holder) { holders.push_back({holder, {}, false}); }
    void Release(engine::Component& holder);
    // Starts the routine on `holder`, and holds until the routine has ended.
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
