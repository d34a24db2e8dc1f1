#include "foundation/dialogs/PanelObject.h"

#include "engine/core/Fields.h"
#include "engine/core/RunState.h"
#include "foundation/messages/Messenger.h"

namespace casino {

REGISTER_COMPONENT(PanelObject);

namespace {

struct ShownPanels : std::vector<engine::Ref<PanelObject>> {};

}  // namespace

void PanelObject::Describe(engine::Fields& fields) {
    fields("trackedPanel", trackedPanel)("trackedPanels", TrackedPanels);
}

bool PanelObject::Active() const {
    if (trackedPanel) return trackedPanel->IsActive();
    return std::ranges::any_of(TrackedPanels, [](const auto& panel) { return panel && panel->IsActive(); });
}

bool PanelObject::AnyActive() {
    return std::ranges::any_of(engine::RunState<ShownPanels>(),
                               [](const auto& panel) { return panel && panel->Active(); });
}

void PanelObject::SetShown(bool isShown) {
    if (trackedPanel) trackedPanel->SetActive(isShown);
    for (const auto& panel : TrackedPanels) panel->SetActive(isShown);
}

void PanelObject::Show() {
    ShownPanels& shown = engine::RunState<ShownPanels>();
    std::erase_if(shown, [this](const auto& panel) { return !panel || panel == this; });
    shown.emplace_back(this);
    SetShown(true);
    PublicMessenger::Broadcast<PublicMessengerMessageType::TrevanneHideAds>(0);
}

void PanelObject::Hide() {
    SetShown(false);
    PublicMessenger::Broadcast<PublicMessengerMessageType::TrevanneShowAds>(0);
}

}  // namespace casino
