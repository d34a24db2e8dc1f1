#include "panels/tickets/TicketButton.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace casino::BugTracker {

REGISTER_COMPONENT(TicketButton);

void TicketButton::Describe(engine::Fields& fields) {
    fields("labelText", labelText)("separator", separator);
    fields("normalButtonColor", normalButtonColor)("activeButtonColor", activeButtonColor);
    fields("normalLabelColor", normalLabelColor)("activeLabelColor", activeLabelColor);
}

void TicketButton::SetState(ButtonState state) {
    const bool isActive = state == ButtonState::Active;
    Need<engine::Picture>().style.tint = isActive ? activeButtonColor : normalButtonColor;
    labelText->SetColor(isActive ? activeLabelColor : normalLabelColor);
}

}  // namespace casino::BugTracker
