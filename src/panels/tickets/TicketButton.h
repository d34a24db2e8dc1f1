// One of the steps above the ticket panel's pages. It lights up once its page has been reached.
#pragma once

#include "engine/core/Component.h"

namespace engine {
class Label;
}

namespace casino::BugTracker {

class TicketButton : public engine::Component {
public:
    enum class ButtonState : uint8_t { Normal, Active };

    void SetState(ButtonState state);
    // The line below it is left out while its page is viewed.
    void SetView(bool isViewing) { separator->SetActive(!isViewing); }

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Ref<engine::Label> labelText;
    engine::Ref<engine::SceneObject> separator;
    engine::Color normalButtonColor, activeButtonColor, normalLabelColor, activeLabelColor;
};

}  // namespace casino::BugTracker
