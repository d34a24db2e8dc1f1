// One multiplier in its place on the table, "4X"; 1 is none, and hides it. In flight only its drawing moves,
// so a new flight may begin at any moment of the last one, and always ends at home.
#pragma once

#include "engine/core/Tween.h"
#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

class MultiplierBadge : public BusListener {
public:
    // True when a multiplier has come or changed.
    bool Show(int newMultiplier);
    int Multiplier() const { return multiplier; }

    engine::Tween SpringUp();
    // From the place and size of any other object.
    engine::Tween FlyFrom(const engine::SceneObject& origin, float seconds);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    engine::Tween FlyHome(engine::Vec2 shift, float scale, float seconds);

    bool countsOnce = false;  // it counts for one game, and stays dimmed after that
    int multiplier = 1;
};

}  // namespace casino::poker
