// The square frame over a photo, with a shade on all that it leaves out. Dragging moves it, and the wheel or
// two fingers resize it; it never leaves its own object, which is as large as the photo.
#pragma once

#include "engine/ui/Touchable.h"

namespace casino {

class GizmoController : public engine::Touchable {
public:
    // Puts the frame in the middle of the photo, whose size may have changed.
    void ResetPosition();
    // Where the frame lies on the photo.
    engine::Rect Frame() const { return {frame->at.x, frame->at.y, frame->Size().x, frame->Size().y}; }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnDraw(engine::Painter& painter, engine::Vec2 size) override;
    bool WantsDrag(const engine::Touch&) const override { return true; }
    void OnTouchDown(const engine::Touch& touch) override;
    void OnTouchMove(const engine::Touch& touch) override;
    bool OnWheel(engine::Vec2 steps) override;

private:
    void Place(engine::Vec2 centre, float side);
    void OnPinch(float spread);

    engine::Ref<engine::SceneObject> frame;
    engine::Color shade = engine::black;
    engine::Vec2 pointerOffset;  // from the frame's middle
    bool canDrag = false;        // until a second finger comes
    float pinched = 0;           // what the frame has not grown by yet
};

}  // namespace casino
