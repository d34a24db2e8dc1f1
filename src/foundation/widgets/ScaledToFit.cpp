#include "foundation/widgets/ScaledToFit.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"

namespace casino {

REGISTER_COMPONENT(ScaledToFit);

void ScaledToFit::Describe(engine::Fields& fields) { fields("largest", largest); }

void ScaledToFit::OnLayout() {
    const engine::SceneObject* parent = Object().Parent();
    const engine::Vec2 fits = (parent ? parent->Size() : engine::TheWorld().screenSize) / Object().Size();
    float scale = std::min({fits.x, fits.y, largest});
    // Nobody would notice so little growth, but every picture would have to be rasterised at a second size.
    if (scale > 1 && scale < 1.01f) scale = 1;
    Object().scale = {scale, scale};
}

}  // namespace casino
