// Tells everybody when its object is pressed, such as the chat's field for those who may not write in it.
#pragma once

#include "engine/ui/Touchable.h"

namespace casino {

class UIPointerDownListener : public engine::Touchable {
public:
    static inline engine::Event<> OnPointerDownFired;

protected:
    void OnTouchDown(const engine::Touch&) override { OnPointerDownFired.Raise(); }
};

}  // namespace casino
