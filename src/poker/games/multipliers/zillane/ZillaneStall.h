// One side of the barn: an animal as fat as its meter, and below it the bank with the meter's digits. It only
// shows what it is told, and whatever it is told takes the place of what it was doing.
#pragma once

#include <vector>

#include "engine/animation/Animator.h"
#include "engine/core/Tween.h"
#include "engine/ui/Label.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/games/multipliers/zillane/ZillaneMultiplier.h"

namespace casino::poker {

class ZillaneStall : public engine::Component {
public:
    enum class Entry { Standing, Walking };

    // Replaces the animal, even one that is still walking.
    void Place(ZillaneAnimal newAnimal, int newMeter, Entry entry);
    void Call();
    // Once the animal has arrived, it swallows what is added, and the bank rolls. After a burst, the bank stays
    // down until this is called, even if nothing is added.
    void Grow(int newMeter);
    // The animal swells and pops, and its meter's number is shown large in its place until the routine ends.
    engine::Routine Explode();

    bool IsWalking() const { return walk.IsRunning(); }
    const engine::SceneObject& WinningMultiplier() const { return winning->Object(); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnFrame() override;

private:
    void Act(std::string_view clip) const;
    void Fatten(float seconds) const;
    void Arrive();
    void Swallow();
    engine::Tween LowerBank() const;
    void RaiseBank();
    void ShowDigits() const;
    engine::Animator& Figure() const { return *animals.at(static_cast<size_t>(animal)); }

    std::vector<engine::Ref<engine::Animator>> animals;  // by kind
    engine::Ref<engine::SceneObject> walker, digits;
    engine::Ref<engine::Label> tens, units, added, winning;
    engine::Ref<engine::Animator> effects;
    float outside = -150;  // where an animal comes from

    ZillaneAnimal animal = ZillaneAnimal::cow;
    int meter = 0, unswallowed = 0;
    bool hasGrown = false, isBankDown = false, isBursting = false;
    engine::Tween walk;
};

}  // namespace casino::poker
