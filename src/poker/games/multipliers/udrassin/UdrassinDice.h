// A die. Seen without perspective each face of a cube is a skewed square, so it keeps its own turn in space
// and draws the faces that look at the player, darker as they turn away.
#pragma once

#include <array>

#include "engine/core/Component.h"
#include "engine/core/Tween.h"
#include "engine/ui/Picture.h"

namespace casino::poker {

class UdrassinDice : public engine::Component {
public:
    // It tumbles along its rolling path, and comes to lie with that value up.
    engine::Tween StartRoll(int newValue, float seconds);
    engine::Tween StartMoveToCenter(float seconds);

    // The face that looks most at the player.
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
    // A direction of a face, z being its normal, as one of the die.
    static Vec3 OnFace(int face, Vec3 direction);

    engine::Ref<engine::SceneObject> rollPath, restPath;  // their parts are the points
    engine::Vec2 tumbles{2, 3};                           // full turns about x and y in one roll
    float restingTurn = 0;                                // degrees, in the plane of the table

    std::array<engine::PictureRef, 6> faces;
    int value = 1;
    float rollLeft = 0;  // from 1 down to 0
};

}  // namespace casino::poker
