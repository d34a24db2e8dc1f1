#include "foundation/widgets/WindowController.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "foundation/widgets/DragController.h"

namespace casino {

REGISTER_COMPONENT(WindowController);

void WindowController::Describe(engine::Fields& fields) {
    fields("headingMinBackground", headingMinBackground)("headingMaxBackground", headingMaxBackground);
    fields("lowerSection", lowerSection)("screenHeightRatio", screenHeightRatio);
}

void WindowController::OnWake() {
    if (screenHeightRatio <= 0) return;
    engine::SceneObject& window = Object();
    const engine::Vec2 screen = window.Parent()->Size();
    window.SetSize(window.Size() * (screenHeightRatio * screen.y / window.Size().y));
    if (lowerSection) lowerSection->SetSize(lowerSection->Parent()->Size());
    window.SetPosition({screen.x / 8, window.Position().y});
}

void WindowController::ToggleVisibility(bool isAtOnce) {
    const std::vector<DragController*> headings = Object().GetAll<DragController>();
    if (headings.empty() || headings.front()->IsDragging()) return;
    isMinimized = !isMinimized;
    headingMinBackground->SetActive(isMinimized);
    headingMaxBackground->SetActive(!isMinimized);
    if (lowerSection) {
        lowerSection->isInteractable = lowerSection->blocksTouches = !isMinimized;
        // A little of it stays in sight below the heading.
        const float up = isMinimized ? 0.965f * lowerSection->Size().y : 0;
        engine::Tween slide = engine::MoveTo(*lowerSection, {lowerSection->at.x, -up}, 0.25f);
        if (isAtOnce) slide.Complete();
    }
    headings.front()->AllowDrag(!isMinimized);
    OnWindowStateChange.Raise(!isMinimized);
}

}  // namespace casino
