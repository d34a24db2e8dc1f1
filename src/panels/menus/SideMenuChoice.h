// Wakes the side menu that this build has, and destroys the others. The partner's lobby brings its own.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class SideMenuChoice : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;

private:
    engine::Ref<engine::SceneObject> phone, tablet, redesigned;
};

}  // namespace casino
