// Answers a touch on a spot that cannot be picked now: the prompt, which says what must come first, swells
// up. If that is a bet, BET ONE flashes until a bet is placed.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/core/Component.h"

namespace casino::keno {

class SpotHint : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void OnPress(engine::Vec2 position);
    void ShowPrompt();

    engine::Ref<engine::SceneObject> prompt;
    engine::Ref<engine::Animator> betLight;  // on BET ONE; missing where spots need no bet
};

}  // namespace casino::keno
