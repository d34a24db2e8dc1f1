#include "foundation/widgets/RectBuilder.h"

#include "engine/core/World.h"

namespace casino {

REGISTER_COMPONENT(RectBuilder);

engine::Rect RectBuilder::GetScreenDimensionsOfRect(bool allowNegativeCoordinates) const {
    const engine::Vec2 size = Object().Size(), screen = engine::TheWorld().screenSize;
    const engine::Rect whole = Object().ToWorld().Bounds({0, 0, size.x, size.y});
    return allowNegativeCoordinates ? whole : whole.Intersection({0, whole.y, screen.x, screen.y - whole.y});
}

}  // namespace casino
