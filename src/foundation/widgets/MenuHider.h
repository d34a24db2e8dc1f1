// Takes a menu out of sight and reach while a panel lies over it. The menu stays active, so it keeps all of
// its state.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class MenuHider : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnDisable() override { SetHidden(false); }

private:
    void SetHidden(bool isHidden) { Object().scale = isHidden ? engine::Vec2{0, 0} : engine::Vec2{1, 1}; }

    bool showHands = false;  // it also comes back when the hands are shown
};

}  // namespace casino
