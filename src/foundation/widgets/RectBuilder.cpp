#include "foundation/widgets/RectBuilder.h"

#include "engine/core/World.h"
#include "engine/ui/Label.h"

namespace casino {

REGISTER_COMPONENT(RectBuilder);

void RectBuilder::OnEnable() {
    const engine::Rect place = GetScreenDimensionsOfRect(true);
    if (auto* label = Get<engine::Label>())
        label->SetText(fmt::format("{:.0f} x {:.0f} at {:.0f} {:.0f}", place.w, place.h, place.x, place.y));
}

engine::Rect RectBuilder::GetScreenDimensionsOfRect(bool allowNegativeCoordinates) const {
    const engine::Vec2 screen = engine::TheWorld().screenSize;
    const engine::Rect whole = Object().ScreenArea();
    return allowNegativeCoordinates ? whole : whole.Intersection({0, whole.y, screen.x, screen.y - whole.y});
}

}  // namespace casino
