// What a tester has chosen for a feature to do next. It counts only where nothing is at stake, and is
// forgotten on the return to tracked play:
//
//     const int multiplier = forcedMultiplier.Take().value_or(DrawMultiplier());
#pragma once

#include <optional>
#include <utility>

#include "poker/framework/kit/BusListener.h"
#include "services/GaffChecker.h"

namespace casino::poker {

template <class T>
class ForcedOutcome {
public:
    ForcedOutcome() : tracking(On<PublicMessage::TrackingModeSet>().Add([this](bool) { Clear(); })) {}
    ~ForcedOutcome() { tracking.End(); }
    ForcedOutcome(const ForcedOutcome&) = delete;
    ForcedOutcome& operator=(const ForcedOutcome&) = delete;

    void Force(T outcome) { forced = std::move(outcome); }
    void Clear() { forced.reset(); }

    std::optional<T> Get() const { return GaffChecker::CanGaff() ? forced : std::nullopt; }
    // Like Get, but clears the outcome.
    std::optional<T> Take() {
        std::optional<T> outcome = Get();
        Clear();
        return outcome;
    }

private:
    std::optional<T> forced;
    engine::Subscription tracking;
};

}  // namespace casino::poker
