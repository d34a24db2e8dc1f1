// Small components of the start-up scene, each with one task.
#pragma once

#include "engine/core/Component.h"

namespace casino {

// Its presence tells games that they run within the whole app, not in a scene opened on its own.
class FullGameResponder : public engine::Component {
public:
    static bool IsFullGame() { return static_cast<bool>(instance); }

protected:
    void OnWake() override { instance = this; }

private:
    static inline engine::Ref<FullGameResponder> instance;
};

// Where devices that cannot run the app are turned away. So far there are none.
struct DeviceCheck {
    static bool IsSupported() { return true; }
};

// Locks the app on devices with too little memory for it.
class MemoryCheck : public engine::Component {
public:
    // A device that reports no more megabytes than this is refused.
    static constexpr int tooLittle = 511;

    static bool Suffices(int megabytes) { return megabytes > tooLittle; }

protected:
    void OnStart() override;

private:
    engine::Routine LockApp();
};

// Tells the player when the device has no room for what the app keeps, or lets it keep nothing: they are a
// guest then, whoever they were before.
class StorageCheck : public engine::Component {
protected:
    void OnStart() override;

private:
    engine::Routine TellPlayer();
};

// Notices when the app has been updated, so that the player may be asked for a review again.
class VersionUpdateController : public engine::Component {
protected:
    void OnWake() override;
};

}  // namespace casino
