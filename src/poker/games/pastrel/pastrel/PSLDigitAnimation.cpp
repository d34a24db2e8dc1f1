#include "poker/games/pastrel/pastrel/PSLDigitAnimation.h"

#include <fmt/format.h>

namespace casino::poker {

REGISTER_COMPONENT(PSLDigitAnimation);

void ShowMultiplier(engine::Label& label, int multiplier) {
    label.SetText(fmt::format("{}<size={:.0f}>X</size>", multiplier, label.Style().size * 0.6f));
}

}  // namespace casino::poker
