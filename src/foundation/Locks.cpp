#include "foundation/Locks.h"

#include <algorithm>

#include "engine/core/Failure.h"

namespace casino {

void Locks::Release(engine::Component& holder) {
    const auto found = std::ranges::find_if(
        locks, [&](const Lock& lock) { return lock.holder == &holder && !lock.endsWithRoutine; });
    if (found != locks.end()) locks.erase(found);
}

void Locks::TakeWhile(engine::Component& holder, engine::Routine routine) {
    // The routine's first part runs inside Start, and must find the lock taken.
    Take(holder);
    engine::RunningRoutine running = holder.Start(std::move(routine));
    Release(holder);
    locks.push_back({holder, std::move(running), true});
}

bool Locks::IsLocked() const {
    std::erase_if(locks, [](const Lock& lock) {
        return !lock.holder || !lock.holder->IsActing() ||
               (lock.endsWithRoutine && !lock.routine.IsRunning());
    });
    return !locks.empty();
}

std::string Locks::Holders() const {
    if (!IsLocked()) return "nobody";
    std::string names;
    for (const Lock& lock : locks) names += (names.empty() ? "" : ", ") + engine::PlaceOf(lock.holder.Get());
    return names;
}

}  // namespace casino
