#include "foundation/widgets/MenuBackdrop.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"

namespace casino {

REGISTER_COMPONENT(MenuBackdrop);

void MenuBackdrop::Describe(engine::Fields& fields) { fields("backdrop", backdrop); }

void MenuBackdrop::OnLayout() {
    const engine::World& world = engine::TheWorld();
    engine::Rect area{0, 0, world.screenSize.x, world.screenSize.y};
    for (const auto& object : world.Outermost())
        if (object->name == "Background") area = object->ScreenArea();

    const engine::SceneObject& menu = *backdrop->Parent();
    const std::optional<engine::Matrix> toMenu = menu.ToWorld().Inverse();
    if (!toMenu) return;
    area = toMenu->Bounds(area);
    backdrop->stretch = {area.x, area.y, menu.Size().x - area.Right(), menu.Size().y - area.Bottom()};
}

}  // namespace casino
