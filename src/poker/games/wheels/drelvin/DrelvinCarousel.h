// The three wheels on their chains. They come down together, turn so that the one that was won is in front,
// and the other two go up again.
#pragma once

#include <vector>

#include "poker/games/wheels/drelvin/DrelvinWheel.h"

namespace casino::poker {

class DrelvinCarousel : public engine::Component {
public:
    DrelvinWheel& GetWheel(WheelType type) const { return *wheels.at(static_cast<size_t>(type) - 1); }

    // Lets the wheels down into view, with gold in front, bronze on the left and silver on the right.
    engine::Routine LowerCarousel();
    // Turns that wheel to the front, and raises the other two.
    engine::Routine StartCarousel(WheelType type);
    void RaiseWheel(WheelType type, float seconds) const;

protected:
    void Describe(engine::Fields& fields) override;

private:
    // Places count from the front: 1 is on the left, 2 on the right.
    WheelType WheelAt(int place, WheelType front) const;
    engine::Vec2 PositionOf(int place) const;

    std::vector<engine::Ref<DrelvinWheel>> wheels;  // bronze, silver, gold
    float sideDistance = 420, backScale = 0.66f, hiddenBy = 600;
};

}  // namespace casino::poker
