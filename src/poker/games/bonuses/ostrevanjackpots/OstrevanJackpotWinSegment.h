// The slice that was won, kept beside its hand until the next deal. A touch on it shows the wheel again.
#pragma once

#include "engine/ui/Button.h"
#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotWheelSegment.h"

namespace casino::poker {

class OstrevanJackpotWinSegment : public OstrevanJackpotWheelSegment {
public:
    // It flies here from that point on the screen.
    void Show(const OstrevanJackpotWheelSegment& won, engine::Vec2 from);
    void Hide();

protected:
    void OnWake() override { home = Object().at; }

private:
    engine::Vec2 home;
};

}  // namespace casino::poker
