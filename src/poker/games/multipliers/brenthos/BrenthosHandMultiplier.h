// The stop beside one hand, and the badge that stands there. The animator beside it has the clips Rest,
// Appear, Move and Leave, which also make the hand glow and the badge burst.
#pragma once

#include <string>

#include "poker/features/multipliers/MultiplierBadge.h"

namespace casino::poker {

class BrenthosHandMultiplier : public engine::Component {
public:
    // 1 is no badge. A badge that does not count at this bet is grey.
    void Show(int multiplier, bool isEnabled);

    // The badge that is shown arrives: out of nothing, from another stop, or from anywhere.
    void Appear();
    engine::Tween Move(const BrenthosHandMultiplier& from);
    engine::Tween InitialMove(const engine::SceneObject& from);
    // The badge is gone until the next Show.
    void Leave();

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Ref<MultiplierBadge> badge;
    std::string multiplierSprite, disabledMultiplierSprite;
};

}  // namespace casino::poker
