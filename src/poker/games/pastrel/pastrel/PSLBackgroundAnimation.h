// The peacock behind the multiplier box. It rests without the multiply bet, spreads its fan when the bet is
// placed, and is golden after a game that had a multiplier.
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
