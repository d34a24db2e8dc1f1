// A mark on a board for what its feature has won. It pops up, and after the round it blinks now and then.
#pragma once

#include "engine/core/Component.h"

namespace casino::keno {

class BoardBadge : public engine::Component {
public:
    void Pop();
    void Blink();
    void Hide();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { Hide(); }

private:
    engine::Routine BlinkLoop();

    engine::Ref<engine::SceneObject> mark;
    engine::RunningRoutine blinking;
};

}  // namespace casino::keno
