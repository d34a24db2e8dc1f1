#include "lobby/photo/GizmoController.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/draw/Painter.h"
#include "engine/ui/Input.h"

namespace casino {

REGISTER_COMPONENT(GizmoController);

namespace {

constexpr float frameGrowthPerStep = 24;

}  // namespace

void GizmoController::Describe(engine::Fields& fields) {
    Touchable::Describe(fields);
    fields("frame", frame)("shade", shade);
}

void GizmoController::OnEnable() { Listen(engine::TheInput().OnPinch, &GizmoController::OnPinch); }

void GizmoController::ResetPosition() {
    const engine::Vec2 photo = Object().Size();
    Place(photo / 2, 0.8f * std::min(photo.x, photo.y));
}

// Down to a third of the photo's shorter side, so that a face can be framed in an upright photo, too.
void GizmoController::Place(engine::Vec2 centre, float side) {
    const engine::Vec2 photo = Object().Size();
    const float largest = std::min(photo.x, photo.y);
    side = std::clamp(std::round(side), std::round(largest / 3), largest);
    frame->SetSize({side, side});
    frame->at = {std::clamp(std::round(centre.x - side / 2), 0.0f, photo.x - side),
                 std::clamp(std::round(centre.y - side / 2), 0.0f, photo.y - side)};
}

void GizmoController::OnTouchDown(const engine::Touch& touch) {
    pointerOffset = ToOwn(touch.position) - Frame().Centre();
    canDrag = true;
}

void GizmoController::OnTouchMove(const engine::Touch& touch) {
    if (canDrag) Place(ToOwn(touch.position) - pointerOffset, Frame().w);
}

bool GizmoController::OnWheel(engine::Vec2 steps) {
    Place(Frame().Centre(), Frame().w + steps.y * frameGrowthPerStep);
    return true;
}

void GizmoController::OnPinch(float spread) {
    canDrag = false;
    // By two units at a time, one on each side: so the frame's middle stays where it is.
    pinched += spread;
    const float growth = 2 * std::trunc(pinched / 2);
    pinched -= growth;
    Place(Frame().Centre(), Frame().w + growth);
}

void GizmoController::OnDraw(engine::Painter& painter, engine::Vec2 size) {
    const engine::Rect kept = Frame();
    for (const engine::Rect& area : {engine::Rect{0, 0, size.x, kept.y},
                                     {0, kept.Bottom(), size.x, size.y - kept.Bottom()},
                                     {0, kept.y, kept.x, kept.h},
                                     {kept.Right(), kept.y, size.x - kept.Right(), kept.h}})
        if (!area.IsEmpty()) painter.FillRect(area, shade);
}

}  // namespace casino
