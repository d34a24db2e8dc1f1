// Shows one object and hides it again, over and over; with a second object, the two take turns.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class Blinker : public engine::Component {
public:
    // Starts from the beginning: the first object shows once the delay is over.
    void Blink();
    // Leaves the first object shown or hidden, and the second one hidden.
    void Stop(bool isShown = false);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    engine::Ref<engine::SceneObject> first, second;
    float firstTime = 0.5f, secondTime = 0.5f;  // seconds
    float delay = 0;                            // before the first object shows for the first time
    bool blinks = false;                        // as soon as it is enabled

private:
    engine::Routine TakeTurns();
    void Show(bool showsFirst, bool showsSecond) const;

    engine::RunningRoutine blinking;
};

// A reminder that shows briefly now and then.
class BetNagFlasher : public Blinker {
public:
    BetNagFlasher();
    // Changes the first label in what it shows.
    void SetText(const std::string& text);
};

// Blinks fast for as long as it is enabled.
class ImageFlash : public Blinker {
public:
    ImageFlash();
};

}  // namespace casino
