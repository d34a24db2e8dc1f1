#include "poker/games/multipliers/brenthos/BrenthosHandMultiplier.h"

#include "engine/animation/Animator.h"
#include "engine/core/Fields.h"
#include "engine/ui/Picture.h"

namespace casino::poker {

REGISTER_COMPONENT(BrenthosHandMultiplier);

void BrenthosHandMultiplier::Describe(engine::Fields& fields) {
    fields("badge", badge)("lit", multiplierSprite)("grey", disabledMultiplierSprite);
}

void BrenthosHandMultiplier::Show(int multiplier, bool isEnabled) {
    Need<engine::Animator>().Play("Rest");
    badge->Show(multiplier);
    badge->Need<engine::Picture>().SetName(isEnabled ? multiplierSprite : disabledMultiplierSprite);
}

void BrenthosHandMultiplier::Appear() {
    Need<engine::Animator>().Play("Appear");
    badge->SpringUp();
}

engine::Tween BrenthosHandMultiplier::Move(const BrenthosHandMultiplier& from) {
    Need<engine::Animator>().Play("Move");
    return badge->FlyFrom(from.Object(), 0.5f).Ease(engine::Ease::InOutQuad);
}

engine::Tween BrenthosHandMultiplier::InitialMove(const engine::SceneObject& from) {
    Need<engine::Animator>().Play("Appear");
    return badge->FlyFrom(from, 1).Ease(engine::Ease::InOutQuad);
}

void BrenthosHandMultiplier::Leave() { Need<engine::Animator>().Play("Leave"); }

}  // namespace casino::poker
