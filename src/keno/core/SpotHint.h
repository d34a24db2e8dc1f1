// Answers a touch on a spot that takes none now, or on one more than there may be: the prompt, which says
// what must come first, swells up, and BET ONE lights up where that is a bet, until it comes.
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
