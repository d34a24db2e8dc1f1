// Lays the backdrop of a game's menu exactly over the scene's background, whatever scales the menu. So it
// ends where the screen does, and the pixels of both are the same. It does so from outside, since the
// pictures of a closed menu are made as well.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class MenuBackdrop : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnLayout() override;

private:
    engine::Ref<engine::SceneObject> backdrop;
};

}  // namespace casino
