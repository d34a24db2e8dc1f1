#include "foundation/widgets/DragController.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"

namespace casino {

REGISTER_COMPONENT(DragController);

void DragController::Describe(engine::Fields& fields) {
    Touchable::Describe(fields);
    fields("window", window);
}

void DragController::OnTouchDown(const engine::Touch&) { takenAt = window->WorldPosition(); }

void DragController::OnTouchMove(const engine::Touch& touch) {
    if (!dragAllowed || (!isDragging && !touch.IsDrag())) return;
    end.Cancel();
    isDragging = true;
    window->SetWorldPosition(takenAt + touch.position - touch.start);
    KeepInside();
}

void DragController::KeepInside() {
    const engine::Vec2 area = window->Parent()->Size(), half = window->Size() * 0.5f;
    const auto within = [](float place, float length, float halfSize) {
        return halfSize * 2 > length ? length / 2 : std::clamp(place, halfSize, length - halfSize);
    };
    const engine::Vec2 place = window->Position();
    window->SetPosition({within(place.x, area.x, half.x), within(place.y, area.y, half.y)});
}

void DragController::OnTouchUp(const engine::Touch&, bool isInside) {
    if (isInside && !isDragging) OnTap.Raise();
    EndDrag();
}

bool DragController::OnKey(std::string_view name) {
    if (!engine::IsPressKey(name)) return false;
    OnTap.Raise();
    return true;
}

void DragController::EndDrag() {
    if (isDragging) end = After(0.1, [this] { isDragging = false; });
}

}  // namespace casino
