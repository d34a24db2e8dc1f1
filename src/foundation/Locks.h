// Keeps something waiting, such as a change of state or the next card, until all who lock it have let go. A
// lock belongs to a component and ends with it, so a round can be slow but never stuck.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace casino {

class Locks {
public:
    // A component may take several; each is released separately.
    void Take(engine::Component& holder) { locks.push_back({holder, {}, false}); }
    void Release(engine::Component& holder);
    // Starts the routine on `holder`, and keeps the lock until the routine has ended.
    void TakeWhile(engine::Component& holder, engine::Routine routine);

    bool IsLocked() const;
    // For reports: "SpinWheel of Table/Stage/Wheel", or "nobody".
    std::string Holders() const;

private:
    struct Lock {
        engine::Ref<engine::Component> holder;
        engine::RunningRoutine routine;
        bool endsWithRoutine;
    };
    mutable std::vector<Lock> locks;
};

}  // namespace casino
