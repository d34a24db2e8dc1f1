// A badge that shows one multiplier at its place on the table, "4X". One below `lowest` hides it. In flight
// only its drawing moves, so a new flight may begin at any moment of the last one, and always ends at home.
#pragma once

#include "engine/core/Component.h"
#include "engine/core/Tween.h"

namespace casino::poker {

class MultiplierBadge : public engine::Component {
public:
    // True when a multiplier has come or changed.
    bool Show(int newMultiplier);
    int Multiplier() const { return multiplier; }

    engine::Tween SpringUp();
    // From the place and size of any other object.
    engine::Tween FlyFrom(const engine::SceneObject& origin, float seconds);

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Tween FlyHome(engine::Vec2 shift, float scale, float seconds);

    int lowest = 2;
    int multiplier = 0;
};

}  // namespace casino::poker
