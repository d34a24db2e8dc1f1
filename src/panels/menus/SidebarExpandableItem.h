// An entry of a menu whose heading unfolds what lies below it, and folds it away again.
#pragma once

#include "engine/core/Component.h"

namespace engine {
class Button;
}

namespace casino {

class SidebarExpandableItem : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void Pressed();

    engine::Ref<engine::SceneObject> content;
    engine::Ref<engine::Button> btn;
};

}  // namespace casino
