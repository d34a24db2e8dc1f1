// Answers a touch on a spot that cannot be picked now, or on a dead START, QUICK PICK or ERASE: the prompt,
// which says what must come first, swells up. If that is a bet, BET ONE flashes until a bet is placed.
#pragma once

#include <vector>

#include "engine/animation/Animator.h"
#include "engine/core/Component.h"

namespace engine {
class Button;
}  // namespace engine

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
    engine::Ref<engine::Button> start;
    std::vector<engine::Ref<engine::SceneObject>> buttons;  // the others that answer
};

}  // namespace casino::keno
