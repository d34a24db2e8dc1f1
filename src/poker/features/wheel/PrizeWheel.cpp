#include "poker/features/wheel/PrizeWheel.h"

#include <cmath>

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/sound/SoundMixer.h"

namespace casino::poker {

REGISTER_COMPONENT(PrizeWheel);

namespace {

float WithinOneTurn(float degrees) { return degrees - 360 * std::floor(degrees / 360); }

}  // namespace

void PrizeWheel::Describe(engine::Fields& fields) {
    fields("wheel", wheel)("pointer", pointer)("numberOfSegments", numberOfSegments)("segments", segments);
    fields("tickSound", tickSound)("flickAngle", flickAngle);
}

void PrizeWheel::OnWake() {
    if (!segments.empty()) numberOfSegments = static_cast<int>(segments.size());
    if (!wheel || numberOfSegments < 1)
        throw engine::FieldError("a wheel needs something to turn, and segments");
    for (int index = 0; index < std::ssize(segments); ++index)
        segments[index]->rotation = -CalculateRotationAngle(index);
}

float PrizeWheel::Angle() const { return WithinOneTurn(wheel->rotation); }

int PrizeWheel::SegmentUnderPointer() const {
    return static_cast<int>(std::lround(Angle() / 360 * numberOfSegments)) % numberOfSegments;
}

void PrizeWheel::SetSegment(int segment) {
    turning.Stop();
    wheel->rotation = CalculateRotationAngle(segment);
}

engine::Tween PrizeWheel::TurnTo(int segment, const Turn& turn) {
    const float sign = turn.isClockwise ? 1 : -1, end = CalculateRotationAngle(segment);
    const float rest = segment == SegmentUnderPointer() ? 360 + sign * std::remainder(end - Angle(), 360.f)
                                                        : WithinOneTurn(sign * (end - Angle()));
    const float way = sign * (rest + 360 * turn.fullTurns);

    // Counted back from the end, so that no error of rounding is left when it stops.
    const auto step = [this, end, way](float part) {
        const int before = SegmentUnderPointer();
        wheel->rotation = end - way * (1 - part);
        if (SegmentUnderPointer() != before) TriggerPointerFlick(way > 0);
    };
    turning = engine::Animate(*wheel, engine::TweenProperty::Rotation, turn.seconds, step);
    return turning.Ease(turn.ease);
}

void PrizeWheel::TriggerPointerFlick(bool isClockwise) {
    if (!tickSound.empty()) engine::TheSounds().Play(tickSound);
    if (!pointer) return;
    pointer->rotation = isClockwise ? -flickAngle : flickAngle;
    engine::RotateTo(*pointer, 0, 0.16f).Ease(engine::Ease::OutQuad);
}

}  // namespace casino::poker
