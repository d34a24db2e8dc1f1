#include "engine/ui/Input.h"

#include "engine/Letters.h"
#include "engine/core/Failure.h"
#include "engine/core/World.h"
#include "engine/draw/Window.h"
#include "engine/ui/Picture.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextField.h"

namespace engine {

namespace {

// The second tap of a double tap comes within these seconds, this near to the first.
constexpr double secondTapSeconds = 0.3;
constexpr float secondTapDistance = 40;

Vec2 MiddleOf(const SceneObject& object) { return object.ToWorld().Apply(object.Size() / 2); }

Input::Hit Search(SceneObject& object, Vec2 position, const Matrix& parentToWorld) {
    if (!object.IsActive() || object.alpha <= 0) return {};
    const Matrix toWorld = parentToWorld * object.ToParent();
    const auto inverse = toWorld.Inverse();
    if (!inverse) return {};
    const bool isInside = object.Area().Contains(inverse->Apply(position));
    if (object.clips && !isInside) return {};
    for (auto child = object.Children().rbegin(); child != object.Children().rend(); ++child)
        if (const Input::Hit hit = Search(**child, position, toWorld); hit.object) return hit;
    if (!isInside) return {};
    // What neither fingers nor keys can use, such as a window that a button moves, lets touches through.
    if (auto* touchable = object.Get<Touchable>();
        touchable && touchable->IsActing() && (touchable->IsInteractable() || touchable->CanHaveFocus()))
        return {&object, touchable};
    if (object.blocksTouches) return {&object, nullptr};
    return {};
}

// The nearest touchable from here outwards that wants what is offered.
Touchable* FindAround(SceneObject* from, const std::function<bool(Touchable&)>& wants) {
    for (SceneObject* around = from; around; around = around->Parent())
        if (auto* found = around->Get<Touchable>(); found && found->IsAlive() && wants(*found)) return found;
    return nullptr;
}

// Such as the eye that shows a password: Tab skips it, and goes from field to field.
bool IsPartOfField(const Touchable& touchable) {
    const SceneObject* around = touchable.Object().Parent();
    return around && around->GetInParents<TextField>();
}

// Whether the object lies on the panel that holds the field.
bool IsBeside(const Touchable& field, const SceneObject* object) {
    const SceneObject* panel = field.Object().Parent();
    while (panel && !panel->blocksTouches) panel = panel->Parent();
    return panel && object && object->IsWithin(*panel);
}

Vec2 DirectionOf(std::string_view key) {
    if (key == "Left") return {-1, 0};
    if (key == "Right") return {1, 0};
    if (key == "Up") return {0, -1};
    if (key == "Down") return {0, 1};
    return {};
}

}  // namespace

Input::Hit Input::At(Vec2 position) const {
    std::vector<SceneObject*> inOrder;
    for (const auto& object : TheWorld().Outermost()) inOrder.push_back(object.get());
    std::ranges::stable_sort(inOrder, {}, &SceneObject::layer);
    for (auto object = inOrder.rbegin(); object != inOrder.rend(); ++object)
        if (const Hit hit = Search(**object, position, (*object)->ParentToWorld()); hit.object) return hit;
    return {};
}

Pointer Input::PointerShape() const {
    const SceneObject* under = fingers.empty() ? At(mouse).object : fingers.front().under.Get();
    const auto* touchable = under ? under->Get<Touchable>() : nullptr;
    if (!touchable || !touchable->IsAlive() || !touchable->isReady || !IsForKeys(*touchable))
        return Pointer::Arrow;
    return dynamic_cast<const TextField*>(touchable) ? Pointer::Caret : Pointer::Hand;
}

bool Input::CanReach(const Touchable& target) const {
    if (!target.IsAlive()) return false;
    // What has been scrolled out of sight can be reached when the view that it scrolls in can be.
    const SceneObject* shown = &target.Object();
    Vec2 point = MiddleOf(*shown);
    for (const SceneObject* around = shown->Parent(); around; around = around->Parent()) {
        if (!around->clips || around->Contains(point)) continue;
        if (!around->Get<ScrollView>()) return false;
        shown = around;
        point = MiddleOf(*around);
    }
    const SceneObject* hit = At(point).object;
    return hit && hit->IsWithin(*shown);
}

void Input::Enqueue(Handler handler, Vec2 position, int finger) {
    waiting.push_back([this, handler, position, finger] { (this->*handler)(position, finger); });
}

void Input::Wheel(Vec2 position, Vec2 steps) {
    waiting.push_back([this, position, steps] {
        FindAround(At(position).object, [&](Touchable& touchable) { return touchable.OnWheel(steps); });
    });
}

void Input::Pinch(float spread) {
    waiting.push_back([this, spread] { OnPinch.Raise(spread); });
}

void Input::Key(std::string name) {
    waiting.push_back([this, name = std::move(name)] { HandleKey(name); });
}

void Input::Type(std::string text) {
    waiting.push_back([this, text = std::move(text)] {
        // The Space key that has pressed a button also writes blanks, for as long as it is held, and by now a
        // text field may have the focus.
        isSpaceSpent = isSpaceSpent && text == " ";
        if (!isSpaceSpent && focused && CanReach(*focused)) focused->OnText(text);
    });
}

void Input::Advance() {
    FocusInOldPlace();
    std::swap(waiting, present);
    for (const auto& step : present) Guarded(nullptr, step);
    present.clear();
    // What can no longer be touched lets go of its finger.
    for (size_t index = 0; index < fingers.size(); ++index)
        if (fingers[index].target && !fingers[index].target->IsAlive()) {
            const Ref<Touchable> left = std::exchange(fingers[index].target, nullptr);
            left->OnTouchCancel();
        }
    if (focused && !focused->IsAlive()) LoseFocus();
}

Input::Finger* Input::FindFinger(int finger) {
    const auto found =
        std::ranges::find_if(fingers, [&](const Finger& one) { return one.touch.finger == finger; });
    return found == fingers.end() ? nullptr : &*found;
}

bool Input::IsSecondTap(Vec2 position) const {
    if (TheWorld().Now() - lastTap.time >= secondTapSeconds) return false;
    if ((position - lastTap.position).Length() >= secondTapDistance) return false;
    const Hit hit = At(lastTap.position);
    if (lastTap.button && hit.touchable == lastTap.button)
        return lastTap.isOnce && At(position).touchable == lastTap.button;
    // Whoever hurries does mean buttons that take turns in one place of a bar, such as DRAW and COLLECT.
    const SceneObject* bar = lastTap.button ? lastTap.button->Object().Parent() : nullptr;
    if (bar && hit.object && hit.object->Parent() == bar) return false;
    // Where nobody is writing yet, a caret does no harm, and without it, what is typed next would be lost.
    return IsWriting() || !dynamic_cast<const TextField*>(At(position).touchable);
}

void Input::HandlePress(Vec2 position, int number) {
    if (FindFinger(number)) HandleCancel(position, number);
    if (IsSecondTap(position)) {
        // Nor does a third one, as quick, take back what was meant once.
        if (lastTap.isOnce) lastTap.time = TheWorld().Now();
        return;
    }
    const Touch touch{number, position, position, {}};
    const Hit hit = At(position);
    Touchable* target = hit.touchable && hit.touchable->IsAlive() ? hit.touchable : nullptr;
    Touchable* const taker = FindAround(hit.object, [&](Touchable& one) { return one.WantsDrag(touch); });
    if (taker) target = taker;
    fingers.push_back({touch, target, hit.object, taker != nullptr});
    isFocusShown = false;
    oldPlace = {};
    // Whoever is writing goes on after a press beside the field. But after one on the table, Return must not send
    // what is half written.
    const bool takesFocus = target && target->CanHaveFocus();
    if (takesFocus || !IsWriting() || !IsBeside(*focused, hit.object)) Focus(takesFocus ? target : nullptr);
    const Ref<Touchable> held = target;
    OnAnyPress.Raise(position);
    if (held) held->OnTouchDown(touch);
}

void Input::HandleMove(Vec2 position, int number) {
    mouse = position;
    Finger* finger = FindFinger(number);
    if (!finger) return;
    finger->touch.moved = position - finger->touch.position;
    finger->touch.position = position;
    const Touch touch = finger->touch;
    const Ref<Touchable> before = finger->target;
    if (!finger->isSettled && touch.IsDrag()) {
        const bool isStray = !finger->under;
        SceneObject* from = isStray ? At(position).object : finger->under.Get();
        Touchable* taker = FindAround(
            from, [&](Touchable& one) { return (!isStray || one.WantsStrays()) && one.WantsDrag(touch); });
        if (taker) {
            finger->isSettled = true;
            finger->target = taker;
            if (before != taker) {
                if (before) before->OnTouchCancel();
                // Nor must Return or Space press it later, when it may be out of sight.
                LeaveButton();
                taker->OnTouchDown(touch);
            }
            return taker->OnTouchMove(touch);
        }
    }
    if (before) before->OnTouchMove(touch);
}

void Input::HandleRelease(Vec2 position, int number) {
    HandleMove(position, number);
    Finger* finger = FindFinger(number);
    if (!finger) return;
    const Finger left = *finger;
    std::erase_if(fingers, [&](const Finger& one) { return one.touch.finger == number; });
    if (!left.target) return;
    if (!left.target->IsAlive()) return left.target->OnTouchCancel();
    const Vec2 meant = left.touch.Meant();
    // A panel may have opened between the finger and what it went down on.
    const SceneObject* hit = At(meant).object;
    const bool isInside = hit && hit->IsWithin(left.target->Object());
    if (isInside && left.target->CanHaveFocus()) lastTap = {left.target, meant, TheWorld().Now()};
    left.target->OnTouchUp(left.touch, isInside);
}

void Input::HandleCancel(Vec2, int number) {
    Finger* finger = FindFinger(number);
    if (!finger) return;
    const Ref<Touchable> target = finger->target;
    std::erase_if(fingers, [&](const Finger& one) { return one.touch.finger == number; });
    if (target) target->OnTouchCancel();
}

// Offers the key to what has the focus and outwards from there; without a focus, or from a text field, to
// what lies under the mouse and scrolls.
bool Input::OfferKey(const std::string& name) {
    if (focused && !CanReach(*focused)) LoseFocus();
    if (focused &&
        FindAround(&focused->Object(), [&](Touchable& touchable) { return touchable.OnKey(name); }))
        return true;
    // Whoever writes can read on in a list beside the field.
    if (focused && !IsWriting()) return false;
    return FindAround(At(mouse).object, [&](Touchable& touchable) {
        return !touchable.CanHaveFocus() && touchable.OnKey(name);
    });
}

void Input::HandleKey(const std::string& name) {
    isSpaceSpent = name == "Space" && !IsWriting();
    if (OfferKey(name)) {
        if (DirectionOf(name) == Vec2{}) isPassing = false;
        return;
    }
    if (name == "Tab" || name == "Shift+Tab") return FocusNext(name != "Tab");
    if (IsBackKey(name)) return OnBack.Raise();
    // Letters after a click are meant for a text that no longer has the caret. The next blank or Return among
    // them must not press what was clicked, such as a bet.
    if (!isFocusShown && CountLetters(name) == 1) LeaveButton();
    if (const Vec2 direction = DirectionOf(name); direction != Vec2{})
        FocusTowards(direction);
    else
        OnSpareKey.Raise(name);
}

// No ring shows on the shade behind a menu, and Escape does the same as a press there.
bool Input::IsForKeys(const Touchable& touchable) {
    return touchable.CanHaveFocus() && !touchable.Object().Get<Shade>();
}

bool Input::IsWriting() const { return dynamic_cast<const TextField*>(focused.Get()); }

void Input::Focus(Touchable* target) {
    if (focused == target) return;
    const Ref<Touchable> before = std::exchange(focused, Ref<Touchable>(target));
    if (before) before->OnFocus(false);
    if (!focused) return;
    oldPlace = {};
    std::erase_if(earlier, [this](const auto& one) { return !one || one == focused; });
    earlier.push_back(focused);
    focused->OnFocus(true);
}

void Input::LeaveButton() {
    if (!earlier.empty() && dynamic_cast<const TextField*>(earlier.back().Get())) return;
    Focus(nullptr);
    oldPlace = {};
}

void Input::LoseFocus() {
    if (isFocusShown || IsWriting())
        oldPlace = {Ref<SceneObject>(focused->Object().Parent()), MiddleOf(focused->Object())};
    Focus(nullptr);
}

void Input::FocusInOldPlace() {
    const SceneObject* around = oldPlace.around.Get();
    if (!around) return;
    if (!around->IsActive()) {
        oldPlace = {};
        return;
    }
    Touchable* there = At(oldPlace.middle).touchable;
    if (!there || !IsForKeys(*there) || !there->IsAlive() || there->Object().Parent() != around) return;
    // Whoever was writing goes on: if the text were selected, as after the Tab key, the next letter would
    // replace it.
    const bool isShown = std::exchange(isFocusShown, false);
    Focus(there);
    isFocusShown = isShown;
}

void Input::FocusByKey(Touchable& target, bool byArrow) {
    isFocusShown = true;
    isPassing = byArrow;
    Focus(&target);
    for (SceneObject* around = target.Object().Parent(); around; around = around->Parent())
        if (auto* touchable = around->Get<Touchable>()) touchable->OnFocusInside(target.Object());
}

void Input::FocusNext(bool backwards) {
    std::vector<Touchable*> all;
    for (const auto& object : TheWorld().Outermost())
        for (Touchable* touchable : object->GetAll<Touchable>(false))
            if (IsForKeys(*touchable)) all.push_back(touchable);
    if (backwards) std::ranges::reverse(all);
    // This begins where the focus was last, also after a dialog. It does not go back by itself: a second Return
    // that was meant for the dialog would press what lies behind it, and place a bet.
    Touchable* last = nullptr;
    for (const auto& one : earlier)
        if (one && one->IsActing()) last = one.Get();
    std::ranges::rotate(all, std::ranges::find(all, last));
    const auto next = std::ranges::find_if(all, [&](Touchable* touchable) {
        return touchable != focused && !IsPartOfField(*touchable) && CanReach(*touchable);
    });
    if (next != all.end()) FocusByKey(**next, false);
}

bool Input::FocusTowards(Vec2 direction) {
    if (!focused && !oldPlace.around) return false;
    const Vec2 from = focused ? MiddleOf(focused->Object()) : oldPlace.middle;
    std::vector<std::pair<float, Touchable*>> found;
    for (const auto& object : TheWorld().Outermost())
        for (Touchable* touchable : object->GetAll<Touchable>(false)) {
            if (!IsForKeys(*touchable) || touchable == focused.Get()) continue;
            const Vec2 way = MiddleOf(touchable->Object()) - from;
            const float ahead = way.x * direction.x + way.y * direction.y;
            const float aside = std::abs(way.x * direction.y) + std::abs(way.y * direction.x);
            if (ahead > 1 && ahead > aside / 2) found.emplace_back(ahead + 2 * aside, touchable);
        }
    std::ranges::stable_sort(found, {}, &std::pair<float, Touchable*>::first);
    const auto next = std::ranges::find_if(found, [&](const auto& one) { return CanReach(*one.second); });
    if (next == found.end()) return false;
    FocusByKey(*next->second, true);
    return true;
}

}  // namespace engine
