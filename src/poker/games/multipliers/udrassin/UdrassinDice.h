// A die. Without perspective, each face of a cube appears as a skewed square: so the die keeps its rotation
// in space, and draws the faces that are turned towards the player, darker as they turn away.
#pragma once

#include <array>

#include "engine/core/Component.h"
#include "engine/core/Tween.h"
#include "engine/ui/Picture.h"

namespace casino::poker {

class UdrassinDice : public engine::Component {
public:
    // The die tumbles along its rolling path, and comes to rest with the new value up.
    engine::Tween StartRoll(int newValue, float seconds);
    engine::Tween StartMoveToCenter(float seconds);

    // The face that is turned most towards the player.
    int ShownValue() const;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnDraw(engine::Painter& painter, engine::Vec2 size) override;

private:
    struct Vec3 {
        float x, y, z;  // z points at the player
    };

    // Where a direction of the die points now.
    Vec3 Turned(Vec3 direction) const;
    // Turns a direction on a face, z being its normal, into one of the die.
    static Vec3 OnFace(int face, Vec3 direction);

    engine::Ref<engine::SceneObject> rollPath, restPath;  // their parts are the points
    engine::Vec2 tumbles{2, 3};                           // full turns about x and y in one roll
    float restingTurn = 0;                                // degrees, in the plane of the table

    std::array<engine::PictureRef, 6> faces;
    int value = 1;
    float rollLeft = 0;  // from 1 down to 0
};

}  // namespace casino::poker
