// The safe beside one hand. Its door opens on a reel of numbers, which rolls to the hand's multiplier; then a
// reel of arrows in that number's colour points at the hand. The listener draws the multiplier; the safe only
// shows it.
#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/core/SceneObject.h"

namespace casino::poker {

class GallowinReels : public engine::Component {
public:
    // The colour of a multiplier: 0 is blue, up to 5; 1 is purple, up to 10; 2 is red.
    static constexpr int GradeOf(int multiplier) { return multiplier <= 5 ? 0 : multiplier <= 10 ? 1 : 2; }

    engine::Routine Open(int multiplier);
    // Works even when the safe is half open, once the routine of Open has been stopped.
    void Close();
    // The round is over: the number stays, without its light.
    void Dim() const { Light(-1); }

protected:
    void Describe(engine::Fields& fields) override;

private:
    void Light(int grade) const;

    engine::Ref<engine::SceneObject> leftDoor, rightDoor, wheel;
    engine::Ref<engine::SceneObject> numbers;  // one below the other, the last nine being the multipliers
    std::vector<engine::Ref<engine::SceneObject>> lights, arrows;  // by grade
};

}  // namespace casino::poker
