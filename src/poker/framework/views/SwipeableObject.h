// The base of anything that holds a row of card buttons. A tap presses one of them; a finger that moves
// across them presses each one that it crosses, once.
#pragma once

#include <vector>

#include "engine/ui/Button.h"

namespace casino::poker {

class SwipeableObject : public engine::Touchable {
public:
    // The button with that place among the swipe zones was pressed.
    virtual void Click(int i) = 0;

protected:
    using Buttons = std::vector<engine::Ref<engine::Button>>;

    // Always the same buttons; those that are hidden or dead are passed over.
    virtual Buttons GetSwipeZones() const = 0;
    void ClearSwipes() { cardSwiping.assign(uiGameObjects.size(), false); }

    void OnEnable() override;
    bool WantsDrag(const engine::Touch& touch) const override;
    // Many begin their swipe beside the first card, and may cross another hand on the way.
    bool WantsStrays() const override;
    void OnTouchDown(const engine::Touch& touch) override;
    void OnTouchMove(const engine::Touch& touch) override;
    void OnTouchUp(const engine::Touch&, bool) override { ClearSwipes(); }
    void OnTouchCancel() override { ClearSwipes(); }

private:
    void Swipe(engine::Vec2 from, engine::Vec2 to);
    void CheckCardRay(engine::Vec2 position);

    Buttons uiGameObjects;
    std::vector<bool> cardSwiping;  // pressed by the present swipe
};

}  // namespace casino::poker
