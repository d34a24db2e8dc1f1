#include "foundation/Holds.h"

#include <algorithm>

#include "engine/core/Failure.h"

namespace casino {

void Holds::Release(engine::Component& holder) {
    const auto found = std::ranges::find_if(
        holders, [&](const Hold& hold) { return hold.holder == &holder && !hold.endsWithRoutine; });
    if (found != holders.end()) holders.erase(found);
}

void Holds::TakeWhile(engine::Component& holder, engine::Routine routine) {
    // The routine's first part runs inside Start, and must find the hold taken.
    Take(holder);
    engine::RunningRoutine running = holder.Start(std::move(routine));
    Release(holder);
    holders.push_back({holder, std::move(running), true});
}

bool Holds::IsHeld() const {
    std::erase_if(holders, [](const Hold& hold) {
        return !hold.holder || !hold.holder->IsActing() ||
               (hold.endsWithRoutine && !hold.routine.IsRunning());
    });
    return !holders.empty();
}

std::string Holds::Holders() const {
    if (!IsHeld()) return "nobody";
    std::string names;
    for (const Hold& hold : holders)
        names += (names.empty() ? "" : ", ") + engine::PlaceOf(hold.holder.Get());
    return names;
}

}  // namespace casino
