#include "engine/ui/Input.h"

#include "engine/core/Failure.h"
#include "engine/core/World.h"

namespace engine {

namespace {

// A finger that has moved less than this is still pressing, not dragging.
constexpr float dragDistance = 12;

Input::Hit Search(SceneObject& object, Vec2 position, const Matrix& parentToWorld) {
    if (!object.IsActive() || object.alpha <= 0) return {};
    const Matrix toWorld = parentToWorld * object.ToParent();
    const auto inverse = toWorld.Inverse();
    if (!inverse) return {};
    const Vec2 size = object.Size(), own = inverse->Apply(position);
    const bool isInside = Rect{0, 0, size.x, size.y}.Contains(own);
    if (object.clips && !isInside) return {};
    for (auto child = object.Children().rbegin(); child != object.Children().rend(); ++child)
        if (const Input::Hit hit = Search(**child, position, toWorld); hit.object) return hit;
    if (!isInside) return {};
    if (auto* touchable = object.Get<Touchable>(); touchable && touchable->IsActing()) return {&object, touchable};
    if (object.blocksTouches) return {&object, nullptr};
    return {};
}

}  // namespace

Input::Hit Input::At(Vec2 position) const {
    const World& world = TheWorld();
    std::vector<SceneObject*> inOrder;
    for (const auto& object : world.Outermost()) inOrder.push_back(object.get());
    std::ranges::stable_sort(inOrder, {}, &SceneObject::layer);
    for (auto object = inOrder.rbegin(); object != inOrder.rend(); ++object) {
        const Matrix around = (*object)->layer < overlayLayer ? world.CameraMatrix() : Matrix{};
        if (const Hit hit = Search(**object, position, around); hit.object) return hit;
    }
    return {};
}

void Input::Enqueue(Handler handler, Vec2 position, int finger) {
    waiting.push_back([this, handler, position, finger] { (this->*handler)(position, finger); });
}

void Input::Wheel(Vec2 position, Vec2 steps) {
    waiting.push_back([this, position, steps] {
        const Hit hit = At(position);
        for (SceneObject* object = hit.object; object; object = object->Parent())
            if (auto* touchable = object->Get<Touchable>(); touchable && touchable->IsAlive() && touchable->OnWheel(steps)) return;
    });
}

void Input::Key(std::string name) {
    waiting.push_back([this, name] { HandleKey(name); });
}

void Input::Type(std::string text) {
    waiting.push_back([this, text] {
        if (focused && focused->IsAlive()) focused->OnText(text);
    });
}

void Input::Advance() {
    std::swap(waiting, present);
    for (const auto& step : present) Guarded(nullptr, step);
    present.clear();
    // What can no longer be touched lets go of its finger.
    for (Finger& finger : fingers)
        if (finger.target && !finger.target->IsAlive()) {
            const Ref<Touchable> left = std::exchange(finger.target, nullptr);
            left->OnTouchCancel();
        }
    if (focused && !focused->IsAlive()) Focus(nullptr);
}

Input::Finger* Input::FindFinger(int finger) {
    const auto found = std::ranges::find_if(fingers, [&](const Finger& one) { return one.touch.finger == finger; });
    return found == fingers.end() ? nullptr : &*found;
}

void Input::HandlePress(Vec2 position, int number) {
    if (FindFinger(number)) HandleCancel(position, number);
    const Hit hit = At(position);
    fingers.push_back({{number, position, position, {}}, nullptr});
    Touchable* const target = hit.touchable && hit.touchable->IsAlive() ? hit.touchable : nullptr;
    fingers.back().target = target;
    Focus(target && target->CanHaveFocus() ? target : nullptr);
    const Touch touch = fingers.back().touch;
    OnAnyPress.Raise(position);
    if (Ref<Touchable>(target)) target->OnTouchDown(touch);
}

void Input::HandleMove(Vec2 position, int number) {
    Finger* finger = FindFinger(number);
    if (!finger) return;
    finger->touch.moved = position - finger->touch.position;
    finger->touch.position = position;
    const Touch touch = finger->touch;
    Touchable* const target = finger->target.Get();
    if (!target) return;
    if ((touch.position - touch.start).Length() > dragDistance) {
        for (SceneObject* around = target->Object().Parent(); around; around = around->Parent()) {
            auto* taker = around->Get<Touchable>();
            if (!taker || taker == target || !taker->IsAlive() || !taker->WantsDrag(touch)) continue;
            finger->target = taker;
            target->OnTouchCancel();
            taker->OnTouchDown(touch);
            return;
        }
    }
    target->OnTouchMove(touch);
}

void Input::HandleRelease(Vec2 position, int number) {
    HandleMove(position, number);
    Finger* finger = FindFinger(number);
    if (!finger) return;
    const Finger left = *finger;
    std::erase_if(fingers, [&](const Finger& one) { return one.touch.finger == number; });
    if (!left.target) return;
    if (left.target->IsAlive())
        left.target->OnTouchUp(left.touch, left.target->IsUnder(position));
    else
        left.target->OnTouchCancel();
}

void Input::HandleCancel(Vec2, int number) {
    Finger* finger = FindFinger(number);
    if (!finger) return;
    const Ref<Touchable> target = finger->target;
    std::erase_if(fingers, [&](const Finger& one) { return one.touch.finger == number; });
    if (target) target->OnTouchCancel();
}

void Input::HandleKey(const std::string& name) {
    if (focused && focused->IsAlive() && focused->OnKey(name)) return;
    if (name == "Tab") FocusNext();
    if (name == "Shift+Tab") FocusNext(true);
    if (name == "Escape") OnBack.Raise();
}

void Input::Focus(Touchable* target) {
    if (focused == target) return;
    const Ref<Touchable> before = std::exchange(focused, Ref<Touchable>(target));
    if (before) before->OnFocus(false);
    if (focused) focused->OnFocus(true);
}

void Input::FocusNext(bool backwards) {
    std::vector<Touchable*> candidates;
    for (const auto& object : TheWorld().Outermost())
        for (Touchable* touchable : object->GetAll<Touchable>(false)) {
            if (!touchable->CanHaveFocus() || !touchable->IsAlive()) continue;
            // Only what can be reached: not what lies behind an open panel.
            const Hit hit = At(touchable->Object().WorldPosition());
            if (hit.touchable == touchable) candidates.push_back(touchable);
        }
    if (candidates.empty()) return Focus(nullptr);
    const auto count = static_cast<std::ptrdiff_t>(candidates.size());
    const auto here = std::ranges::find(candidates, focused.Get()) - candidates.begin();
    const bool isNew = here == count;
    const auto next = isNew ? (backwards ? count - 1 : 0) : (here + (backwards ? count - 1 : 1)) % count;
    Focus(candidates[static_cast<size_t>(next)]);
}

}  // namespace engine
