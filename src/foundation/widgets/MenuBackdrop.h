// Lays the backdrop of a game's menu exactly over the scene's background, whatever scales the menu. So it
// ends where the screen does, and the pixels of both are the same. The component stands outside the menu, so
// that it also acts while the menu is closed: hidden pictures are rasterised beforehand, at the size that
// they have then.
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
