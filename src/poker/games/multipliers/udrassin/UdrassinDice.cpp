#include "poker/games/multipliers/udrassin/UdrassinDice.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <vector>

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/SceneObject.h"
#include "engine/draw/Pictures.h"

namespace casino::poker {

REGISTER_COMPONENT(UdrassinDice);

namespace {

constexpr float fullTurn = 2 * std::numbers::pi_v<float>;

void TurnInPlane(float& a, float& b, float radians) {
    const float cosine = std::cos(radians), sine = std::sin(radians);
    const float turnedA = a * cosine - b * sine;
    b = a * sine + b * cosine;
    a = turnedA;
}

std::vector<engine::Vec2> PointsOf(const engine::SceneObject& path) {
    std::vector<engine::Vec2> points;
    for (const auto& point : path.Children()) points.push_back(point->Position());
    return points;
}

}  // namespace

void UdrassinDice::Describe(engine::Fields& fields) {
    fields("rollPath", rollPath)("restPath", restPath)("tumbles", tumbles)("restingTurn", restingTurn);
}

void UdrassinDice::OnWake() {
    for (size_t face = 0; face < faces.size(); ++face)
        faces[face] = engine::ThePictures().Get("udrassin/face-" + std::to_string(face + 1));
}

engine::Tween UdrassinDice::StartRoll(int newValue, float seconds) {
    std::vector<engine::Vec2> points = PointsOf(*rollPath);
    Object().SetActive(true);
    Object().SetPosition(points.front());
    Object().scale = {1, 1};
    points.erase(points.begin());
    value = newValue;
    rollLeft = 1;
    engine::MoveAlong(Object(), points, seconds).Ease(engine::Ease::OutQuad);
    return engine::Animate(*this, engine::TweenProperty::Rotation, seconds,
                           [this](float part) { rollLeft = 1 - part; })
        .Ease(engine::Ease::OutQuad);
}

engine::Tween UdrassinDice::StartMoveToCenter(float seconds) {
    engine::ScaleTo(Object(), 0.6f, seconds);
    return engine::MoveAlong(Object(), PointsOf(*restPath), seconds);
}

// Opposite faces add up to seven.
UdrassinDice::Vec3 UdrassinDice::OnFace(int face, Vec3 direction) {
    const auto [x, y, z] = direction;
    const Vec3 ofFace[]{{x, y, z}, {x, z, -y}, {z, y, -x}, {-z, y, x}, {x, -z, y}, {-x, y, -z}};
    return ofFace[face - 1];
}

UdrassinDice::Vec3 UdrassinDice::Turned(Vec3 direction) const {
    // The turn to the opposite side face undoes that to a side face, and those to 1 and 6 undo themselves.
    Vec3 turned = OnFace(value == 1 || value == 6 ? value : 7 - value, direction);
    constexpr float tilt = 0.24f;  // so that it is still a cube when it lies
    TurnInPlane(turned.x, turned.y, restingTurn * fullTurn / 360 + rollLeft * fullTurn / 2);
    TurnInPlane(turned.z, turned.y, rollLeft * tumbles.x * fullTurn - tilt);
    TurnInPlane(turned.z, turned.x, rollLeft * tumbles.y * fullTurn - tilt);
    return turned;
}

int UdrassinDice::ShownValue() const {
    return std::ranges::max({1, 2, 3, 4, 5, 6}, {}, [this](int face) {
        return Turned(OnFace(face, {0, 0, 1})).z;
    });
}

void UdrassinDice::OnDraw(engine::Painter& painter, engine::Vec2 size) {
    const float half = size.x / 2;
    for (int face = 1; face <= 6; ++face) {
        const Vec3 normal = Turned(OnFace(face, {0, 0, 1}));
        if (normal.z < 0.02f) continue;
        const Vec3 right = Turned(OnFace(face, {1, 0, 0})), down = Turned(OnFace(face, {0, 1, 0}));
        painter.SetTransform(Object().ToWorld() * engine::Matrix{right.x, right.y, down.x, down.y,
                                                                 half * (1 + normal.x),
                                                                 half * (1 + normal.y)});
        // The faces overlap a little, or the table would show through the edges.
        painter.DrawPicture(faces[face - 1], engine::Rect{-half, -half, size.x, size.x}.Grown(0.6f),
                            {.tint = Lerp(engine::Color{110, 96, 96}, engine::white, normal.z * 1.1f)});
    }
}

}  // namespace casino::poker
