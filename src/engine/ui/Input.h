// Takes fingers and keys from the window, from scripts or from tests, and brings them to what they are meant
// for. What arrives between two frames is dealt with at the start of the next one, in the same order.
//
// The keyboard: Tab and Shift+Tab go from one thing to the next, the arrow keys to the neighbour on that
// side, Return and Space press, Escape goes back. When a button goes dead or makes way for another, what can
// next be pressed in its place gets the focus. After a dialog, Tab goes back to where the focus was before.
//
// A tap moves the focus too, but shows no ring, and typed letters take it from a button again. Whoever is
// writing keeps it after a tap beside the field.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "engine/ui/Touchable.h"

namespace engine {

enum class Pointer : uint8_t;

class Input {
public:
    void Press(Vec2 position, int finger = 0) { Enqueue(&Input::HandlePress, position, finger); }
    void Move(Vec2 position, int finger = 0) { Enqueue(&Input::HandleMove, position, finger); }
    void Release(Vec2 position, int finger = 0) { Enqueue(&Input::HandleRelease, position, finger); }
    void Cancel(int finger = 0) { Enqueue(&Input::HandleCancel, {}, finger); }
    void Wheel(Vec2 position, Vec2 steps);
    void Pinch(float spread);
    void Key(std::string name);
    void Type(std::string text);

    // Call this at the start of a frame. It deals with what has arrived since the last one.
    void Advance();

    // What a press at this point would meet: the object that is there, and its acting Touchable, if any. Both
    // are empty where nothing takes or blocks touches.
    struct Hit {
        SceneObject* object = nullptr;
        Touchable* touchable = nullptr;
    };
    Hit At(Vec2 position) const;
    // Whether a press there would be the second half of a double tap that is not meant twice, or whose button has
    // made way for something else. It does nothing.
    bool IsSecondTap(Vec2 position) const;
    // For a button that has just been pressed and means something else from now on, as Next that turns into
    // Submit: a second tap does nothing there either.
    void IgnoreSecondTap() { lastTap.button = nullptr; }
    // For what a second tap would take back, such as a held card: who double-clicks everything means it once.
    void CountAsOneTap() { lastTap.isOnce = true; }
    // What the mouse pointer shows. While the mouse drags something, this is what it was when that began.
    Pointer PointerShape() const;
    // Whether a finger could press it, now or after scrolling there.
    bool CanReach(const Touchable& target) const;

    Touchable* Focused() const { return focused.Get(); }
    // True while the focus is the keyboard's: it came by a key.
    bool IsFocusShown() const { return isFocusShown; }
    // True when an arrow key has brought the focus, until any other kind of key is used there: the next arrow key
    // may lead on.
    bool IsPassing() const { return isPassing && isFocusShown; }
    void Focus(Touchable* target);
    // Takes the focus from a button for good. Whoever is writing goes on.
    void LeaveButton();
    void FocusNext(bool backwards);
    // Moves the focus to the nearest thing on that side. False when there is none.
    bool FocusTowards(Vec2 direction);

    // Every press but a second tap, wherever it goes.
    Event<Vec2> OnAnyPress;
    // Two fingers, wherever they are, have moved so far from their middle, or towards it.
    Event<float> OnPinch;
    // Escape, or the device's back button, when nobody else wanted it.
    Event<> OnBack;
    // Any other key that nobody wanted.
    Event<const std::string&> OnSpareKey;

private:
    struct Finger {
        Touch touch;
        Ref<Touchable> target;
        Ref<SceneObject> under;  // what it went down on
        bool isSettled = false;  // a drag has found its owner
    };
    using Handler = void (Input::*)(Vec2, int);

    void Enqueue(Handler handler, Vec2 position, int finger);
    void HandlePress(Vec2 position, int finger);
    void HandleMove(Vec2 position, int finger);
    void HandleRelease(Vec2 position, int finger);
    void HandleCancel(Vec2 position, int finger);
    void HandleKey(const std::string& name);
    bool OfferKey(const std::string& name);
    Finger* FindFinger(int finger);
    void FocusByKey(Touchable& target, bool byArrow);
    static bool IsForKeys(const Touchable& touchable);
    bool IsWriting() const;
    // For when what has the focus can no longer be pressed.
    void LoseFocus();
    void FocusInOldPlace();

    std::vector<std::function<void()>> waiting, present;
    std::vector<Finger> fingers;
    struct Tap {  // the last one that ended on its button
        Ref<Touchable> button;
        Vec2 position;
        double time = -1;
        bool isOnce = false;
    } lastTap;
    Vec2 mouse;
    Ref<Touchable> focused;
    bool isFocusShown = false, isPassing = false;
    bool isSpaceSpent = false;  // the Space key went down on something that takes no text
    // Where the keyboard or a text field has lost the focus, until it is somewhere else.
    struct Place {
        Ref<SceneObject> around;
        Vec2 middle;
    } oldPlace;
    std::vector<Ref<Touchable>> earlier;  // what has had the focus, the latest last
};

}  // namespace engine
