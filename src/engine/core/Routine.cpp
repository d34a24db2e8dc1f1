#include "engine/core/Routine.h"

#include "engine/core/Component.h"
#include "engine/core/Failure.h"
#include "engine/core/World.h"

namespace engine {

void Routine::FinalWait::await_suspend(Handle ended) noexcept {
    const promise_type& promise = ended.promise();
    promise.run->innermost = promise.caller;
}

void Routine::await_suspend(Handle outer) {
    handle.promise().run = outer.promise().run;
    handle.promise().caller = outer;
    outer.promise().run->innermost = handle;
}

void Wait::await_suspend(Routine::Handle routine) {
    RoutineRun& run = *routine.promise().run;
    run.wait = this;
    beganInFrame = run.all.frame;
    beganAtEndOfFrame = run.all.isEndOfFrame;
    Begin(run);
}

void Seconds::Begin(RoutineRun& run) { end = run.time + seconds; }

bool Seconds::IsOver(RoutineRun& run) {
    if (end > run.time + timeGrace) return false;
    run.time = end;
    return true;
}

bool RunningRoutine::IsRunning() const { return run && !run->isStopped; }

void RunningRoutine::Stop() {
    if (run) run->End();
    run = nullptr;
}

void RoutineRun::End() {
    if (isStopped) return;
    isStopped = true;
    // A routine that ends itself runs on to its next wait, and is destroyed then.
    if (!isInside) std::exchange(outermost, {}).destroy();
}

Routines::~Routines() {
    for (const auto& run : runs) run->End();
}

RunningRoutine Routines::Start(Component& owner, Routine routine) {
    const Routine::Handle handle = std::exchange(routine.handle, {});
    auto run = std::make_shared<RoutineRun>(
        RoutineRun{*this, &owner, handle, handle, nullptr, TheWorld().NowFor(&owner)});
    handle.promise().run = run.get();
    runs.push_back(run);
    Resume(*run);
    return RunningRoutine(run);
}

void Routines::Resume(RoutineRun& run) {
    run.isInside = true;
    run.wait = nullptr;
    while (!run.wait && run.innermost && !run.isStopped) run.innermost.resume();
    run.isInside = false;
    const bool hasEnded = !run.innermost;
    if (hasEnded && run.outermost.promise().failure)
        ReportFailure(run.outermost.promise().failure, run.owner);
    if (hasEnded || run.isStopped) {
        run.isStopped = true;
        std::exchange(run.outermost, {}).destroy();
    }
}

void Routines::StopAllOf(const Component& owner) {
    for (size_t index = 0; index < runs.size(); ++index)
        if (runs[index]->owner == &owner) runs[index]->End();
}

bool Routines::IsOver(RoutineRun& run) const {
    const Wait& wait = *run.wait;
    if (wait.IsForEndOfFrame() != isEndOfFrame) return false;
    const bool beganNow = wait.beganInFrame == frame && (!isEndOfFrame || wait.beganAtEndOfFrame);
    if (beganNow && !wait.MayEndAtOnce()) return false;
    // The routine's clock stands at the frame's time, unless the wait sets it to an exact end of its own.
    const double before = std::exchange(run.time, now);
    bool isOver = false;
    run.isInside = true;  // a condition may stop its own routine: it is destroyed after the condition returns
    try {
        isOver = run.wait->IsOver(run);
    } catch (...) {
        ReportFailure(std::current_exception(), run.owner);
        run.isStopped = true;
    }
    run.isInside = false;
    if (!isOver) run.time = before;
    if (run.isStopped) std::exchange(run.outermost, {}).destroy();
    return isOver && !run.isStopped;
}

void Routines::AdvanceAll() {
    const size_t count = runs.size();
    for (size_t index = 0; index < count; ++index) {
        const std::shared_ptr<RoutineRun> run = runs[index];
        if (run->isStopped || !TheWorld().IsMoving(run->owner)) continue;
        while (!run->isStopped && IsOver(*run)) Resume(*run);
    }
    std::erase_if(runs, [](const auto& run) { return run->isStopped && !run->isInside; });
}

void Routines::Advance() { AdvanceAll(); }

void Routines::AdvanceEndOfFrame() {
    isEndOfFrame = true;
    AdvanceAll();
    isEndOfFrame = false;
}

}  // namespace engine
