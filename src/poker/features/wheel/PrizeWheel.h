// A wheel of equal segments that turns under a pointer at its top, and stops where it is told to. It knows
// nothing of prizes: the game draws the segment first.
//
//     co_await wheel->TurnTo(DrawByWeight(weights), {.seconds = 4});
//
// Segment 0 stands under the pointer at rest, and the others follow it anticlockwise, so that a clockwise
// turn brings them up in their order.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Tween.h"
#include "foundation/WeightedValuePicker.h"

namespace casino::poker {

class PrizeWheel : public engine::Component {
public:
    struct Turn {
        float seconds = 5;
        int fullTurns = 4;  // then on to the segment: one turn more if that is under the pointer already
        engine::Ease ease = engine::Ease::OutCubic;
        bool isClockwise = true;
    };
    // Replaces a turn that is under way.
    engine::Tween TurnTo(int segment, const Turn& turn);
    // Turns the wheel there at once, without a tick.
    void SetSegment(int segment);

    bool IsTurning() const { return turning.IsRunning(); }
    int SegmentUnderPointer() const;
    // Clockwise from its rest, from 0 up to 360.
    float Angle() const;
    float CalculateRotationAngle(int segment) const { return 360.f * segment / numberOfSegments; }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    // The pointer has passed into another segment: it flicks and ticks.
    virtual void TriggerPointerFlick(bool isClockwise);

    engine::Ref<engine::SceneObject> wheel, pointer;
    int numberOfSegments = 0;
    // For a wheel that is not one picture: an object for each segment, drawn as it stands under the pointer
    // and with its pivot on the hub. They are turned into their places, and give the number of segments.
    std::vector<engine::Ref<engine::SceneObject>> segments;

private:
    std::string tickSound;
    float flickAngle = 24;
    engine::Tween turning;
};

}  // namespace casino::poker
