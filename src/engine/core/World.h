// All objects of the running program, the clock that they live by, and the order of a frame.
//
// A frame: input, work from other threads, answers from the web; OnStart of new components; OnFrame; tweens;
// delayed calls; routines; OnLateFrame; layout and drawing; waits for the end of the frame; destruction of
// what was marked; changes of scene.
#pragma once

#include <functional>
#include <limits>
#include <map>
#include <memory>
#include <optional>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Tween.h"

namespace engine {

class Painter;

// The table moves under a camera; from this layer upwards, everything is fixed to the screen.
inline constexpr int overlayLayer = 100;

// Sums of frame lengths are not exact, so what is due within half a microsecond is due now.
inline constexpr double timeGrace = 5e-7;

struct Camera {
    Vec2 centre{};  // how far the table's middle is from the screen's
    float zoom = 1;
};

class World {
public:
    World();
    ~World();
    World(const World&) = delete;

    // Game time in seconds since the start, and how much of it the current frame took.
    double Now() const { return now; }
    double FrameLength() const { return frameLength; }
    long FrameCount() const { return frameCount; }

    // Runs one frame of the given length. The steps that belong to other parts of the engine are handed in.
    struct Outside {
        std::function<void()> takeInput;
        std::function<void()> draw;
        std::function<void()> changeScenes;
    };
    void Frame(double seconds, const Outside& outside = {});
    // Runs frames of one scene alone, without layout, for as long as `goesOn` says so before each. Everything
    // else stands still, and afterwards the clock is put back, so that what the scene still waits for comes
    // late. Not to be called from inside a component's step, a tween or a routine.
    void RunAhead(int scene, double secondsEach, const std::function<bool()>& goesOn);
    // False only for what stands still while a scene runs ahead.
    bool IsMoving(const Living* owner) const { return !ahead || IsOfSceneAhead(owner); }
    double NowFor(const Living* owner) const { return IsMoving(owner) ? now : ahead->since; }

    void Draw(Painter& painter, int belowLayer = std::numeric_limits<int>::max());
    void Layout();

    // These two add an object that no scene has built. Without a parent it is destroyed with the scene of
    // that number; with 0 it survives scene changes.
    SceneObject& Add(std::unique_ptr<SceneObject> object, SceneObject* parent = nullptr, int scene = 0);
    SceneObject& Create(std::string name) { return Add(std::make_unique<SceneObject>(std::move(name))); }
    const std::vector<std::unique_ptr<SceneObject>>& Outermost() const { return outermost; }
    SceneObject* Find(std::string_view path, bool withInactive = true) const;
    // Marks an object to outlive the scene that it came with.
    void KeepAcrossScenes(SceneObject& object);
    int SceneOf(const SceneObject& object) const;
    // Puts the objects of a new scene in place, and then wakes them all, in order. Between two frames only.
    void Prepare(std::unique_ptr<SceneObject> object, int scene);
    void WakePrepared();
    // Destroys everything that goes with that scene, as one family. Between two frames only.
    void DestroyScene(int scene);
    void DestroyAll();
    size_t ObjectCount() const { return objectCount; }

    // Makes the call once, after drawing.
    void AtEndOfFrame(std::function<void()> call);
    DelayedCall Delay(const Living* owner, double first, double interval, std::function<void()> call);
    bool IsWaiting(unsigned long long call) const;
    void Cancel(unsigned long long call);

    Routines routines{now};
    Tweens tweens{now};
    Camera camera;
    Vec2 screenSize{1280, 720};
    Matrix CameraMatrix() const;

private:
    friend class Component;
    friend class SceneObject;

    // The acting components that have something to do in one step of the frame, in order of creation.
    struct StepList {
        std::vector<Component*> members;
        std::vector<Component*> arrivals;
    };
    struct Call {
        Ref<const Living> owner;
        bool hasOwner;
        double interval;
        std::function<void()> call;
    };
    using CallTime = std::pair<double, unsigned long long>;
    struct SceneAhead {
        int scene;
        double since;
    };

    bool IsOfSceneAhead(const Living* owner) const;
    void BeginFrame(double seconds);
    void Act();
    void Enlist(Component& component);
    void RunStep(StepList& list, uint8_t step, void (Component::*run)());
    void RunStarts();
    void RunDelayedCalls();
    void RunEndOfFrame();
    void MarkDestroyed(std::unique_ptr<SceneObject> object);
    void FreeDestroyed();

    double now = 0;
    double frameLength = 0;
    long frameCount = 0;
    std::optional<SceneAhead> ahead;
    size_t objectCount = 0;
    unsigned long long lastSerial = 0;
    unsigned long long lastCall = 0;
    std::vector<std::unique_ptr<SceneObject>> outermost;
    std::vector<std::unique_ptr<SceneObject>> destroyed;
    std::vector<Ref<Component>> starting;
    StepList frameSteps, lateFrameSteps, layoutSteps;
    std::map<CallTime, Call> calls;
    std::vector<std::function<void()>> endOfFrameCalls, endOfFrameCallsNow;
    std::vector<SceneObject*> drawingOrder;
};

// The one world of the program.
World& TheWorld();

}  // namespace engine
