// The base of everything that acts or shows in a scene. Each component belongs to a scene object. Life:
// OnWake once, when its object first becomes active; OnEnable and OnDisable each time that it starts or stops
// acting; OnStart before its first frame; then OnFrame and OnLateFrame every frame; OnDestroy at the end.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/Event.h"
#include "engine/core/Ref.h"
#include "engine/core/Routine.h"
#include "engine/draw/Geometry.h"

namespace engine {

class ComponentType;
class Fields;
class Painter;
class SceneObject;
class World;

// A handle to a delayed call, for cancelling it. May outlive the call, and may be empty.
class DelayedCall {
public:
    DelayedCall() = default;
    explicit DelayedCall(unsigned long long id) : id(id) {}
    bool IsWaiting() const;
    void Cancel();

private:
    unsigned long long id = 0;
};

class Component : public Living {
public:
    ~Component() override;

    SceneObject& Object() const { return *object; }
    const ComponentType& Type() const { return *type; }

    // The component's own switch.
    bool IsEnabled() const { return isEnabled; }
    void SetEnabled(bool enabled);
    // Enabled and awake, on an object that is active, as are all its parents.
    bool IsActing() const { return isActing; }
    // See SceneObject::LayOutNow.
    void LayOutNow() {
        if (isActing && (steps & LayoutStep)) OnLayout();
    }

    // A component beside this one; Need throws a clear error when there is none.
    template <class T>
    T* Get() const;
    template <class T>
    T& Need() const;

    RunningRoutine Start(Routine routine);
    // Makes the call once, after that much game time, even if the component is disabled by then.
    DelayedCall After(double seconds, std::function<void()> call);
    DelayedCall Every(double seconds, std::function<void()> call) {
        return Every(seconds, seconds, std::move(call));
    }
    DelayedCall Every(double first, double seconds, std::function<void()> call);

protected:
    // Names the values that a scene may set. A subclass calls its base first.
    virtual void Describe(Fields&) {}

    virtual void OnWake() {}
    virtual void OnEnable() {}
    virtual void OnStart() {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {}
    // Component's own versions of these four tell the world that there is nothing to do in that step: an
    // override must not call them.
    virtual void OnFrame();
    virtual void OnLateFrame();
    // Draws into the object's own rectangle, from (0, 0) to its size.
    virtual void OnDraw(Painter& painter, Vec2 size);
    // Places the children. Called before drawing, parents first.
    virtual void OnLayout();

    // Listens to an event for as long as the component is enabled. Call it in OnEnable.
    template <class... A, class C, class... P>
    void Listen(Event<A...>& event, void (C::*operation)(P...)) {
        listening.push_back(event.Add(static_cast<C*>(this), operation));
    }
    template <class... A>
    void Listen(Event<A...>& event, std::function<void(std::type_identity_t<A>...)> handler) {
        listening.push_back(event.Add(this, std::move(handler)));
    }

private:
    friend class ComponentType;
    friend class SceneObject;
    friend class World;

    enum Steps : uint8_t { Frame = 1, LateFrame = 2, DrawStep = 4, LayoutStep = 8 };

    // Brings the acting state in line with the enabled switch and the object.
    void Refresh();
    void NotifyDestroyed();

    SceneObject* object = nullptr;
    const ComponentType* type = nullptr;
    std::vector<Subscription> listening;
    unsigned long long serial = 0;
    bool isEnabled = true;
    bool isActing = false;
    bool isAwake = false;
    bool isStarted = false;
    bool hasRoutines = false;
    uint8_t steps = Frame | LateFrame | DrawStep | LayoutStep;  // the steps in which it may have work
    uint8_t listed = 0;                                         // the steps for which the world lists it
};

}  // namespace engine

#include "engine/core/SceneObject.h"

namespace engine {

template <class T>
T* Component::Get() const {
    return object->Get<T>();
}
template <class T>
T& Component::Need() const {
    return object->Need<T>();
}

}  // namespace engine
