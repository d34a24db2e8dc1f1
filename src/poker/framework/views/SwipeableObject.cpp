#include "poker/framework/views/SwipeableObject.h"

#include "engine/Engine.h"
#include "engine/ui/Input.h"

namespace casino::poker {

void SwipeableObject::OnEnable() {
    uiGameObjects = GetSwipeZones();
    // Most hands only show their cards: a swipe that begins on one is meant for the first hand.
    SetInteractable(!uiGameObjects.empty());
    ClearSwipes();
    for (const auto& zone : uiGameObjects) zone->NeedRing();
    for (int i = 0; i < std::ssize(uiGameObjects); ++i)
        Listen(uiGameObjects[i]->OnClick, [this, i] {
            engine::TheInput().CountAsOneTap();
            Click(i);
        });
}

bool SwipeableObject::WantsDrag(const engine::Touch& touch) const {
    if (touch.position == touch.start) return false;
    // A finger that came down on another button goes on pressing that one.
    const engine::Touchable* first = engine::TheInput().At(touch.start).touchable;
    return !first || first == this ||
           std::ranges::any_of(uiGameObjects, [first](const auto& zone) { return zone.Get() == first; });
}

bool SwipeableObject::WantsStrays() const {
    return std::ranges::any_of(uiGameObjects, [](const auto& zone) { return zone->IsAlive(); });
}

void SwipeableObject::OnTouchDown(const engine::Touch& touch) {
    ClearSwipes();
    CheckCardRay(touch.start);
}

void SwipeableObject::OnTouchMove(const engine::Touch& touch) {
    Swipe(touch.position - touch.moved, touch.position);
}

void SwipeableObject::Swipe(engine::Vec2 from, engine::Vec2 to) {
    // A quick finger crosses whole cards between two reports.
    constexpr float stride = 16;
    const int steps = 1 + static_cast<int>((to - from).Length() / stride);
    for (int step = 0; step <= steps; ++step) CheckCardRay(Lerp(from, to, static_cast<float>(step) / steps));
}

void SwipeableObject::CheckCardRay(engine::Vec2 position) {
    const engine::Touchable* hit = engine::TheInput().At(position).touchable;
    if (!hit || !hit->IsAlive()) return;
    for (int i = 0; i < std::ssize(uiGameObjects); ++i) {
        if (uiGameObjects[i].Get() != hit || cardSwiping[i]) continue;
        cardSwiping[i] = true;
        return Click(i);
    }
}

}  // namespace casino::poker
