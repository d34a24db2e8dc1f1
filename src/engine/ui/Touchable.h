// The base of everything that a finger or the keyboard can act on. The mouse is a finger too.
#pragma once

#include "engine/core/Component.h"

namespace engine {

struct Touch {
    int finger = 0;
    Vec2 start, position;  // on the screen
    Vec2 moved;            // since the last step

    // A finger that has hardly moved is still pressing, not dragging.
    bool IsDrag() const { return (position - start).Length() > 12; }
    // Such a finger means the place where it came down, though it slips a little as it leaves.
    Vec2 Meant() const { return IsDrag() ? position : start; }
};

class Touchable : public Component {
public:
    // Its own flag; what is around it can switch it off as well (SceneObject::isInteractable).
    bool IsInteractable() const { return isInteractable; }
    void SetInteractable(bool interactable) { isInteractable = interactable; }
    // Whether a press would do something: acting, and interactable with all that is around it.
    bool IsAlive() const;
    // False while a press does nothing yet. The mouse pointer shows no hand here, but the focus can wait.
    bool isReady = true;
    virtual bool CanHaveFocus() const { return false; }

    // Where a point of the screen lies in the object's own rectangle.
    Vec2 ToOwn(Vec2 screenPoint) const;
    bool IsUnder(Vec2 screenPoint) const { return Object().Contains(screenPoint); }

protected:
    friend class Input;

    void Describe(Fields& fields) override;
    // Draws the ring that shows the keyboard's focus. A subclass that draws calls it too.
    void OnDraw(Painter& painter, Vec2 size) override;

    virtual void OnTouchDown(const Touch&) {}
    virtual void OnTouchMove(const Touch&) {}
    // The finger has left, and meant a place inside the object or not.
    virtual void OnTouchUp(const Touch&, bool /*isInside*/) {}
    // The finger now belongs to somebody else, or the object can no longer be touched.
    virtual void OnTouchCancel() {}
    // Asked when a finger goes down on something inside the object and when it moves on from there: true
    // takes the finger over. The touched object itself is asked too, and keeps the finger if it returns true.
    virtual bool WantsDrag(const Touch&) const { return false; }
    // Whether it is also asked about a finger that came down on nothing and has moved onto it since.
    virtual bool WantsStrays() const { return false; }
    virtual bool OnWheel(Vec2 /*steps*/) { return false; }

    // What has the focus gets keys by their name ("Return", "Left", "a") and typed text. Keys that it does
    // not want go on to what lies around it.
    virtual void OnFocus(bool /*hasIt*/) {}
    virtual bool OnKey(std::string_view /*name*/) { return false; }
    virtual void OnText(std::string_view /*text*/) {}
    // The keyboard's focus has gone to something inside the object, which may have to bring it into sight.
    virtual void OnFocusInside(const SceneObject&) {}
    // Whether the ring shows: for those who came by the keyboard, not by a tap.
    virtual bool ShowsFocus() const;

    // For the layout step of subclasses that show when they are dead.
    void FadeWhileDead() { Fade(!IsAlive()); }
    void Fade(bool dead) { Object().effect.alpha = dead ? deadAlpha : 1; }

private:
    bool isInteractable = true;
    float deadAlpha = 0.4f;  // of a dead object; 1 where it looks dead in another way, or need not
    float ringDistance = 6;  // of the ring from the edge; below 0 where nothing shows outside
};

// Escape, or the device's back button.
bool IsBackKey(std::string_view name);

}  // namespace engine
