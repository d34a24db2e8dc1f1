// The peacock behind the multiplier box: at rest without the multiply bet, with its fan spread with it, and
// golden after a game that had a multiplier.
#pragma once

#include "engine/core/Component.h"

namespace casino::poker {

class PSLBackgroundAnimation : public engine::Component {
public:
    enum class State { Static, Bonus, Paid };

    void PlayAnim(State state) const;

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Ref<engine::SceneObject> staticImage, bonusAnimation, paidAnimation;
};

}  // namespace casino::poker
