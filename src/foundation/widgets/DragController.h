// Lets a finger move a window about by its heading, as far as the window's parent reaches.
#pragma once

#include "engine/ui/Touchable.h"

namespace casino {

class DragController : public engine::Touchable {
public:
    engine::Event<> OnTap;  // a finger has come and gone without moving the window, or a key has pressed it

    void AllowDrag(bool allowed) { dragAllowed = allowed; }
    // Stays true for a moment after the finger has left, so that its leaving is not taken for a tap.
    bool IsDragging() const { return isDragging; }
    // Moves the window back to where all of it shows.
    void KeepInside();

protected:
    void Describe(engine::Fields& fields) override;
    void OnTouchDown(const engine::Touch& touch) override;
    void OnTouchMove(const engine::Touch& touch) override;
    void OnTouchUp(const engine::Touch& touch, bool isInside) override;
    void OnTouchCancel() override { EndDrag(); }
    bool WantsDrag(const engine::Touch&) const override { return dragAllowed; }
    bool CanHaveFocus() const override { return true; }
    bool OnKey(std::string_view name) override;

private:
    void EndDrag();

    engine::Ref<engine::SceneObject> window;
    engine::Vec2 takenAt;  // where the window was when the finger came
    bool dragAllowed = true;
    bool isDragging = false;
    engine::DelayedCall end;
};

}  // namespace casino
