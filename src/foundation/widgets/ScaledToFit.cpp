#include "foundation/widgets/ScaledToFit.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"

namespace casino {

REGISTER_COMPONENT(ScaledToFit);

void ScaledToFit::Describe(engine::Fields& fields) { fields("largest", largest); }

void ScaledToFit::OnLayout() {
    const engine::SceneObject* parent = Object().Parent();
    const engine::Vec2 fits = (parent ? parent->Size() : engine::TheWorld().screenSize) / Object().Size();
    const float scale = std::min({fits.x, fits.y, largest});
    Object().scale = {scale, scale};
}

}  // namespace casino
