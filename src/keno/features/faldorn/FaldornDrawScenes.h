// Little scenes that play now and then at the beginning of a draw, each in its turn. They decide nothing.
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
    void OnEnable() override;

private:
    void FaldornAnimatorComplete(engine::SceneObject& scene) { scene.SetActive(false); }

    std::vector<engine::Ref<engine::SceneObject>> scenes;  // each plays when it is shown
    size_t next = 0;
};

}  // namespace casino::keno
