// A button on the page of pays that switches between the regular ones and those of the free games. The page
// always opens with the regular ones.
#pragma once

#include "engine/core/Component.h"

namespace casino::keno {

class FreeGamePaysSwitch : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void SwitchPays(bool isBonus);

    engine::Ref<engine::SceneObject> bonusNote;
    bool showBonus = false;
};

}  // namespace casino::keno
