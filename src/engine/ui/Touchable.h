// Base of everything that a finger can do something to. The mouse is a finger too.
#pragma once

#include "engine/core/Component.h"

namespace engine {

struct Touch {
    int finger = 0;
    Vec2 start, position;  // on the screen
    Vec2 moved;            // since the last step
};

class Touchable : public Component {
public:
    // Its own flag; what is around it can switch it off as well (SceneObject::isInteractable).
    bool IsInteractable() const { return isInteractable; }
    void SetInteractable(bool interactable);
    // Whether a press would do something: acting, and interactable with all that is around it.
    bool IsAlive() const;

    // Where a point of the screen lies in the object's own rectangle.
    Vec2 ToOwn(Vec2 screenPoint) const;
    bool IsUnder(Vec2 screenPoint) const;

protected:
    friend class Input;

    void Describe(Fields& fields) override;

    virtual void OnTouchDown(const Touch&) {}
    virtual void OnTouchMove(const Touch&) {}
    // Where the finger left, inside the object or not.
    virtual void OnTouchUp(const Touch&, bool /*isInside*/) {}
    // The finger now belongs to somebody else, or the object can no longer be touched.
    virtual void OnTouchCancel() {}
    // Asked of what lies around the touched object when the finger has moved: true takes the finger over.
    virtual bool WantsDrag(const Touch&) const { return false; }
    virtual bool OnWheel(Vec2 /*steps*/) { return false; }

    // The keyboard: what has the focus gets keys by their name ("Return", "Left", "a") and typed text.
    virtual bool CanHaveFocus() const { return false; }
    virtual void OnFocus(bool /*hasIt*/) {}
    virtual bool OnKey(std::string_view /*name*/) { return false; }
    virtual void OnText(std::string_view /*text*/) {}

    virtual void OnInteractableChanged() {}

private:
    bool isInteractable = true;
};

}  // namespace engine
