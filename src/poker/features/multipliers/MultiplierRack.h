// The badges beside one hand: the multiplier that applies now, and those that wait for the next games. It
// only shows numbers, where 1 means no multiplier. Its badges are never replaced.
#pragma once

#include <span>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/SceneObject.h"
#include "poker/features/multipliers/MultiplierBadge.h"

namespace casino::poker {

class MultiplierRack : public engine::Component {
public:
    void ShowCurrent(int multiplier);
    // The multiplier of the next game comes first. Badges that have changed spring up, one after the other.
    void ShowWaiting(std::span<const int> multipliers);
    // Shows the numbers after a deal: each badge comes from the place behind its own.
    void Advance(int multiplier, std::span<const int> stillWaiting, float seconds);
    // While frozen, the waiting badges are dimmed, and a tag asks for the full bet.
    void SetFrozen(bool frozen);
    void PlayFirework();

protected:
    void Describe(engine::Fields& fields) override;

private:
    // Place 0 is for the current multiplier.
    MultiplierBadge& BadgeAt(size_t place) const { return place == 0 ? *current : *waiting[place - 1]; }
    void ShowTags() const;

    engine::Ref<MultiplierBadge> current;
    std::vector<engine::Ref<MultiplierBadge>> waiting;
    engine::Ref<engine::SceneObject> nextTag, maxBetTag, firework;  // the last two may be absent

    bool isFrozen = false;
    engine::DelayedCall fireworkEnd;
};

}  // namespace casino::poker
