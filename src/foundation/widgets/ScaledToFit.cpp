#include "foundation/widgets/ScaledToFit.h"

#include "engine/core/Fields.h"

namespace casino {

REGISTER_COMPONENT(ScaledToFit);

void ScaledToFit::Describe(engine::Fields& fields) { fields("largest", largest); }

void ScaledToFit::OnLayout() {
    const engine::Vec2 fits = Object().Parent()->Size() / Object().Size();
    const float scale = std::min({fits.x, fits.y, largest});
    Object().scale = {scale, scale};
}

}  // namespace casino
