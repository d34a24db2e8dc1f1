#include "engine/core/Component.h"

#include "engine/Log.h"
#include "engine/core/Failure.h"
#include "engine/core/World.h"

namespace engine {

bool DelayedCall::IsWaiting() const { return id && TheWorld().IsWaiting(id); }

void DelayedCall::Cancel() {
    if (id) TheWorld().Cancel(id);
    id = 0;
}

Component::~Component() = default;

void Component::OnFrame() { steps &= static_cast<uint8_t>(~Frame); }
void Component::OnLateFrame() { steps &= static_cast<uint8_t>(~LateFrame); }
void Component::OnDraw(Painter&, Vec2) { steps &= static_cast<uint8_t>(~DrawStep); }
void Component::OnLayout() { steps &= static_cast<uint8_t>(~LayoutStep); }

void Component::SetEnabled(bool enabled) {
    isEnabled = enabled;
    Refresh();
}

void Component::Refresh() {
    if (IsGone()) return;
    if (object->IsActive() && !isAwake) {
        isAwake = true;
        Guarded(this, [this] { OnWake(); });
    }
    const bool shallAct = isEnabled && isAwake && object->IsActive();
    if (shallAct == isActing) return;
    isActing = shallAct;
    if (isActing) {
        TheWorld().Enlist(*this);
        Guarded(this, [this] { OnEnable(); });
        if (isActing) return;  // otherwise OnEnable switched it off, and may have gone on to listen
    } else {
        Guarded(this, [this] { OnDisable(); });
    }
    for (Subscription& subscription : listening) subscription.End();
    listening.clear();
    if (hasRoutines) TheWorld().routines.StopAllOf(*this);
    hasRoutines = false;
}

void Component::NotifyDestroyed() {
    if (std::exchange(isAwake, false)) Guarded(this, [this] { OnDestroy(); });
}

RunningRoutine Component::Start(Routine routine) {
    if (!isActing) {
        log::Warning("{} of {} is not acting and starts no routine", Type().name, object->Path());
        return {};
    }
    hasRoutines = true;
    return TheWorld().routines.Start(*this, std::move(routine));
}

DelayedCall Component::After(double seconds, std::function<void()> call) {
    return TheWorld().Delay(this, seconds, 0, std::move(call));
}

DelayedCall Component::Every(double first, double seconds, std::function<void()> call) {
    return TheWorld().Delay(this, first, seconds, std::move(call));
}

}  // namespace engine
