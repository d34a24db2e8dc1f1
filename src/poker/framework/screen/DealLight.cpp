#include "poker/framework/screen/DealLight.h"

#include <cmath>

#include "engine/core/ComponentType.h"
#include "engine/core/World.h"
#include "engine/ui/Button.h"

namespace casino::poker {

REGISTER_COMPONENT(DealLight);

void DealLight::OnEnable() { deadUntil = engine::TheWorld().Now(); }

void DealLight::OnFrame() {
    const double now = engine::TheWorld().Now();
    if (!Object().GetInParents<engine::Button>()->IsAlive()) deadUntil = now;
    Object().alpha = std::fmod(now - deadUntil, 2) < 1 ? 0 : 1;
}

}  // namespace casino::poker
