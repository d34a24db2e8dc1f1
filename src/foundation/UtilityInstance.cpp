#include "foundation/UtilityInstance.h"

#include "engine/Engine.h"
#include "engine/scene/Scenes.h"

namespace casino {

void UtilityInstance::WaitForEndOfFrame(std::function<void()> call) {
    if (!instance) instance = engine::TheScenes().CreateInActive("UtilityInstance").Add<UtilityInstance>();
    instance->Start(instance->CallAtEndOfFrame(std::move(call)));
}

engine::Routine UtilityInstance::CallAtEndOfFrame(std::function<void()> call) {
    co_await engine::EndOfFrame();
    if (call) call();
}

}  // namespace casino
