#include "poker/games/pastrel/pastrel/PSLBackgroundAnimation.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(PSLBackgroundAnimation);

void PSLBackgroundAnimation::Describe(engine::Fields& fields) {
    fields("staticImage", staticImage)("bonusAnimation", bonusAnimation)("paidAnimation", paidAnimation);
}

void PSLBackgroundAnimation::PlayAnim(State state) const {
    staticImage->SetActive(state == State::Static);
    bonusAnimation->SetActive(state == State::Bonus);
    paidAnimation->SetActive(state == State::Paid);
}

}  // namespace casino::poker
