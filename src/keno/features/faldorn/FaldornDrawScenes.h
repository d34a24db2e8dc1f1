// Little scenes that play now and then at the beginning of a draw, each in turn. They are only decoration.
#pragma once

#include <vector>

#include "engine/core/Component.h"

namespace casino::keno {

class FaldornDrawScenes : public engine::Component {
public:
    static bool ShouldTriggerFaldornDrawAnimation();
    void TriggerFaldornAnimation();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;

private:
    void FaldornAnimatorComplete(engine::SceneObject& scene) { scene.SetActive(false); }

    // Each plays when it is shown. Where bones fall in one, its animation has the mark "Bones".
    std::vector<engine::Ref<engine::SceneObject>> scenes;
    size_t next = 0;
};

}  // namespace casino::keno
