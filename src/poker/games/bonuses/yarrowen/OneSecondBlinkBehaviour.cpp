#include "poker/games/bonuses/yarrowen/OneSecondBlinkBehaviour.h"

#include "engine/core/World.h"

namespace casino::poker {

REGISTER_COMPONENT(OneSecondBlinkBehaviour);

void OneSecondBlinkBehaviour::OnFrame() {
    const double now = engine::TheWorld().Now();
    if (!BetReminder::IsDue()) startTime = now;
    const bool wasOn = std::exchange(isOn, static_cast<int64_t>(now - startTime) % 2 == 0);
    if (isOn != wasOn) Refresh();
}

}  // namespace casino::poker
