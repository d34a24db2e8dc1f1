#include "foundation/dialogs/SlidingPanel.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "foundation/widgets/Transitions.h"

namespace casino {

REGISTER_COMPONENT(SlidingPanel);

void SlidingPanel::Describe(engine::Fields& fields) {
    DialogPanel::Describe(fields);
    fields("blocker", blocker)("seconds", seconds);
}

void SlidingPanel::OnEnable() {
    DialogPanel::OnEnable();
    if (blocker) Listen(blocker->OnClick, &SlidingPanel::Dismiss);
}

engine::Vec2 SlidingPanel::HiddenPlace() const {
    const float width = trackedPanel->Size().x;
    return {trackedPanel->anchor.x < 0.5f ? -width : width, 0};
}

void SlidingPanel::Open() {
    whenGone = nullptr;
    SlideIn(*trackedPanel, HiddenPlace(), {0, 0}, seconds);
    if (blocker) blocker->Object().SetActive(true);
    trackedPanel->isInteractable = true;
    DialogPanel::Open();
}

void SlidingPanel::Disappear() {
    trackedPanel->isInteractable = false;
    if (blocker) blocker->Object().SetActive(false);
    slidingOut = engine::MoveTo(*trackedPanel, HiddenPlace(), seconds).Ease(engine::Ease::InOutQuad);
    slidingOut.OnDone([this] {
        Hide();
        if (const auto call = std::exchange(whenGone, nullptr)) call();
    });
}

void SlidingPanel::CloseThen(std::function<void()> onGone) {
    if (!IsOpen()) return;
    whenGone = std::move(onGone);
    Close();
}

void SlidingPanel::CloseInstantly() {
    Close();
    if (slidingOut.IsRunning()) slidingOut.Complete();
}

}  // namespace casino
