// A panel that slides in from the left or right edge of the screen, whichever it is anchored to. A blocker
// behind it closes it when it is pressed. The latest call wins: opening it interrupts its closing, and the
// other way round.
#pragma once

#include <functional>

#include "engine/core/Tween.h"
#include "foundation/dialogs/DialogPanel.h"

namespace casino {

class SlidingPanel : public DialogPanel {
public:
    void Open() override;
    // Calls back once it has slid out: never when it is closed already, or is opened again before that.
    void CloseThen(std::function<void()> onGone);
    void CloseInstantly();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void Disappear() override;

private:
    engine::Vec2 HiddenPlace() const;

    engine::Ref<engine::Button> blocker;  // can be missing
    float seconds = 0.3f;

    engine::Tween slidingOut;
    std::function<void()> whenGone;
};

}  // namespace casino
