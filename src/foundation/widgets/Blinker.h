// Shows one object and hides it again, over and over; with a second object, the two take turns.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class Blinker : public engine::Component {
public:
    // From the start, with the first object shown once the delay is over.
    void Blink();
    // Leaves the first object shown or hidden, and the second one hidden.
    void Stop(bool isShown = false);
    bool IsBlinking() const { return blinking.IsRunning(); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    engine::Routine TakeTurns();
    void Show(bool showsFirst, bool showsSecond) const;

    engine::Ref<engine::SceneObject> first, second;
    float firstTime = 0.5f, secondTime = 0.5f;  // seconds
    float delay = 0;                            // before the first object shows for the first time
    bool blinks = false;                        // as soon as it is there
    engine::RunningRoutine blinking;
};

}  // namespace casino
