// Work that takes longer than a frame, written from top to bottom as a coroutine that belongs to a component:
//
//     Routine Greet(std::string name) {            // take parameters by value
//         co_await Seconds(0.5);
//         label->SetText("Hello " + name);
//         co_await FadeTo(label->Object(), 0, 1);  // a tween
//         co_await Until([this] { return isDone; });
//     }
//     ...
//     Start(Greet("Ann"));                         // runs at once up to its first wait
//
// It ends when its component is disabled or destroyed, or through the handle that Start returns. Its timed
// waits follow one another without rounding to frames: twenty waits of 0.05 s take 1 s.
#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <utility>

#include "engine/core/Ref.h"

namespace engine {

class Component;
struct RoutineRun;

class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    struct FinalWait {
        bool await_ready() noexcept { return false; }
        void await_suspend(Handle ended) noexcept;
        void await_resume() noexcept {}
    };

    struct promise_type {
        RoutineRun* run = nullptr;
        Handle caller;
        std::exception_ptr failure;

        Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        FinalWait final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { failure = std::current_exception(); }
    };

    Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, {})) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine() {
        if (handle) handle.destroy();
    }

    // One routine inside another: the outer one goes on when the inner one has ended.
    bool await_ready() const noexcept { return !handle; }
    void await_suspend(Handle outer);
    void await_resume() const {
        if (handle && handle.promise().failure) std::rethrow_exception(handle.promise().failure);
    }

private:
    friend class Routines;
    explicit Routine(Handle handle) : handle(handle) {}

    Handle handle;
};

// What a routine can wait for. The wait lives inside the waiting routine.
class Wait {
public:
    virtual ~Wait() = default;

    bool await_ready() const noexcept { return false; }
    void await_suspend(Routine::Handle routine);
    void await_resume() const noexcept {}

protected:
    friend class Routines;
    virtual void Begin(RoutineRun&) {}
    // Asked once a frame, from the frame after the one in which the wait began.
    virtual bool IsOver(RoutineRun&) = 0;
    virtual bool IsForEndOfFrame() const { return false; }
    // A wait for a time can be over in the frame in which it began, when the frame was longer than the wait.
    virtual bool MayEndAtOnce() const { return false; }

private:
    long beganInFrame = 0;
    bool beganAtEndOfFrame = false;
};

class Seconds final : public Wait {
public:
    explicit Seconds(double seconds) : seconds(seconds) {}

protected:
    void Begin(RoutineRun& run) override;
    bool IsOver(RoutineRun& run) override;
    bool MayEndAtOnce() const override { return seconds > 0; }

private:
    double seconds;
    double end = 0;
};

class NextFrame final : public Wait {
protected:
    bool IsOver(RoutineRun&) override { return true; }
};

// After drawing, before the memory of what was destroyed in this frame is freed.
class EndOfFrame final : public Wait {
protected:
    bool IsOver(RoutineRun&) override { return true; }
    bool IsForEndOfFrame() const override { return true; }
};

class Until final : public Wait {
public:
    explicit Until(std::function<bool()> condition) : condition(std::move(condition)) {}

protected:
    bool IsOver(RoutineRun&) override { return condition(); }

private:
    std::function<bool()> condition;
};

// A handle to a started routine, to see whether it runs or to stop it. May outlive it, and may be empty.
class RunningRoutine {
public:
    RunningRoutine() = default;
    explicit RunningRoutine(std::shared_ptr<RoutineRun> run) : run(std::move(run)) {}

    bool IsRunning() const;
    void Stop();
    // For waiting until it has ended: co_await running.Ended()
    Until Ended() const {
        return Until([held = *this] { return !held.IsRunning(); });
    }

private:
    std::shared_ptr<RoutineRun> run;
};

// All running routines of a world.
class Routines {
public:
    explicit Routines(const double& now) : now(now) {}
    ~Routines();

    RunningRoutine Start(Component& owner, Routine routine);
    void StopAllOf(const Component& owner);
    void BeginFrame() { ++frame; }
    void Advance();
    void AdvanceEndOfFrame();
    size_t Count() const { return runs.size(); }

private:
    friend struct RoutineRun;
    friend class Wait;
    void Resume(RoutineRun& run);
    void AdvanceAll();
    bool IsOver(RoutineRun& run) const;

    const double& now;
    long frame = 0;
    bool isEndOfFrame = false;
    std::vector<std::shared_ptr<RoutineRun>> runs;
};

struct RoutineRun {
    Routines& all;
    Component* owner;
    Routine::Handle outermost;
    Routine::Handle innermost;
    Wait* wait = nullptr;
    double time;  // what the routine's own clock says: the exact end of its last wait
    bool isInside = false;
    bool isStopped = false;

    void End();
};

}  // namespace engine
