#include "foundation/dialogs/PanelObject.h"

#include "engine/core/Fields.h"
#include "foundation/messages/Messenger.h"

namespace casino {

REGISTER_COMPONENT(PanelObject);

void PanelObject::Describe(engine::Fields& fields) {
    fields("trackedPanel", trackedPanel)("trackedPanels", TrackedPanels);
}

bool PanelObject::Active() const {
    if (trackedPanel) return trackedPanel->IsActive();
    return std::ranges::any_of(TrackedPanels, [](const auto& panel) { return panel && panel->IsActive(); });
}

void PanelObject::SetShown(bool isShown) {
    if (trackedPanel) trackedPanel->SetActive(isShown);
    for (const auto& panel : TrackedPanels) panel->SetActive(isShown);
}

void PanelObject::Show() {
    SetShown(true);
    PublicMessenger::Broadcast<PublicMessengerMessageType::TrevanneHideAds>(0);
}

void PanelObject::Hide() {
    SetShown(false);
    PublicMessenger::Broadcast<PublicMessengerMessageType::TrevanneShowAds>(0);
}

}  // namespace casino
