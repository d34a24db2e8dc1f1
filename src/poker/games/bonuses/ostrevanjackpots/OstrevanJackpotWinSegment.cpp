#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotWinSegment.h"

#include "engine/core/Tween.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanJackpotWinSegment);

void OstrevanJackpotWinSegment::Show(const OstrevanJackpotWheelSegment& won, engine::Vec2 from) {
    constexpr float flight = 0.6f;
    Object().SetActive(true);
    SetValue(won.winValue, won.wheelColor);
    Object().SetWorldPosition(from);
    Object().scale = {1.6f, 1.6f};
    engine::MoveTo(Object(), home, flight).Ease(engine::Ease::InOutCubic);
    engine::ScaleTo(Object(), 1, flight).Ease(engine::Ease::InOutCubic);
}

void OstrevanJackpotWinSegment::Hide() { Object().SetActive(false); }

}  // namespace casino::poker
