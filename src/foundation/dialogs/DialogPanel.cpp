#include "foundation/dialogs/DialogPanel.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/RunState.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "foundation/dialogs/AlertPanel.h"

namespace casino {

REGISTER_COMPONENT(DialogPanel);

namespace {

// In the order of their opening.
struct OpenDialogs : std::vector<engine::Ref<DialogPanel>> {};

int LayerOf(const engine::SceneObject& object) {
    return object.Parent() ? LayerOf(*object.Parent()) : object.layer;
}

}  // namespace

DialogPanel* DialogPanel::Topmost() {
    DialogPanel* topmost = nullptr;
    for (const auto& dialog : engine::RunState<OpenDialogs>())
        if (dialog && dialog->isOpen && dialog->Active() &&
            (!topmost || LayerOf(dialog->Object()) >= LayerOf(topmost->Object())))
            topmost = dialog.Get();
    return topmost;
}

bool DialogPanel::TakesEscape() {
    return Topmost() || (AlertPanel::instance && AlertPanel::instance->Active());
}

void DialogPanel::Describe(engine::Fields& fields) {
    PanelObject::Describe(fields);
    fields("openButton", openButton)("closeButton", closeButton);
}

void DialogPanel::OnEnable() {
    if (openButton) Listen(openButton->OnClick, &DialogPanel::Open);
    if (closeButton) Listen(closeButton->OnClick, &DialogPanel::Dismiss);
    Listen(engine::TheInput().OnBack, &DialogPanel::OnBack);
    Listen(engine::TheScenes().OnReplacing, &DialogPanel::Close);
}

void DialogPanel::Open() {
    OpenDialogs& dialogs = engine::RunState<OpenDialogs>();
    std::erase_if(dialogs, [this](const auto& dialog) { return !dialog || dialog == this; });
    dialogs.emplace_back(this);
    isOpen = true;
    Show();
}

void DialogPanel::Close() {
    if (!std::exchange(isOpen, false)) return;
    Disappear();
    OnClosed.Raise();
}

// Closes a little later, so that what lies below still sees that Escape was meant for this dialog.
void DialogPanel::OnBack() {
    if (Topmost() != this || (AlertPanel::instance && AlertPanel::instance->Active())) return;
    After(0, [this] {
        if (isOpen && (!closeButton || closeButton->IsInteractable())) Dismiss();
    });
}

}  // namespace casino
