// The wait for the player before a wheel turns. Its object shows only while it waits, with the hints that lie
// on it, and takes the touches within its rectangle.
//
//     co_await prompt->Await();
#pragma once

#include <string>
#include <vector>

#include "engine/sound/SoundMixer.h"
#include "engine/ui/Button.h"

namespace casino::poker {

class SpinPrompt : public engine::Touchable {
public:
    // The gesture that answers the prompt. Its buttons and the keyboard always answer it too, and it does not
    // wait for a player who has left.
    enum class Gesture : uint8_t {
        Button,
        Press,
        Swipe,  // along the rising diagonal it turns anticlockwise, and so does a tap; else clockwise
        Push,   // the side of the wheel follows the finger up or down; a tap does nothing
    };

    engine::Routine Await();
    // The direction that the last answer asked for.
    bool IsClockwise() const { return isClockwise; }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnDisable() override;

    bool WantsDrag(const engine::Touch&) const override { return IsByDrag(); }
    void OnTouchDown(const engine::Touch&) override;
    void OnTouchUp(const engine::Touch& touch, bool isInside) override;
    bool CanHaveFocus() const override { return IsByDrag(); }
    bool OnKey(std::string_view name) override;

private:
    bool IsByDrag() const { return gesture == Gesture::Swipe || gesture == Gesture::Push; }
    void Answer() { isAnswered = true; }

    Gesture gesture = Gesture::Press;
    float limit = 0;              // seconds until it goes on without an answer; 0: never
    bool keepsDirection = false;  // an answer without a direction repeats the last one; if false, clockwise
    std::vector<engine::Ref<engine::Button>> buttons;  // anywhere in the scene; they show while it waits
    std::string waitSound;                             // looped

    bool isAnswered = false, isClockwise = true;
    engine::Voice waitVoice;
};

}  // namespace casino::poker
