// The safe beside one hand. Its door opens on a reel of numbers, which rolls to the hand's multiplier; then a
// reel of arrows in that number's colour points at the hand. It only shows.
#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/core/SceneObject.h"

namespace casino::poker {

class GallowinReels : public engine::Component {
public:
    // Blue up to 5, purple up to 10, and red: 0, 1 and 2.
    static constexpr int GradeOf(int multiplier) { return multiplier <= 5 ? 0 : multiplier <= 10 ? 1 : 2; }

    engine::Routine Open(int multiplier);
    // Also in the middle of its opening, once that routine has been stopped.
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
