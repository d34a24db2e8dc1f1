#include "keno/features/faldorn/FaldornDrawScenes.h"

#include "engine/animation/AnimationRelays.h"
#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "keno/core/KenoDrawAnimation.h"
#include "keno/features/faldorn/FaldornKenoAudio.h"

namespace casino::keno {

REGISTER_COMPONENT(FaldornDrawScenes);

void FaldornDrawScenes::Describe(engine::Fields& fields) { fields("scenes", scenes); }

void FaldornDrawScenes::OnWake() {
    for (const auto& scene : scenes)
        if (auto* marks = scene->Get<engine::AnimationEventEmitter>())
            marks->On("Bones", FaldornKenoAudio::PlayDinoBones);
}

void FaldornDrawScenes::OnEnable() {
    for (const auto& scene : scenes)
        Listen(scene->Need<engine::OnAnimationCompleteListener>().OnAnimationComplete,
               &FaldornDrawScenes::FaldornAnimatorComplete);
    Listen(KenoDrawAnimation::OnBeginDrawAnimation, [this] {
        if (ShouldTriggerFaldornDrawAnimation()) TriggerFaldornAnimation();
    });
}

bool FaldornDrawScenes::ShouldTriggerFaldornDrawAnimation() {
    return engine::TheDecorRandom().Range(0, 100) <= 25;
}

void FaldornDrawScenes::TriggerFaldornAnimation() {
    scenes.at(next)->SetActive(true);
    next = (next + 1) % scenes.size();
}

}  // namespace casino::keno
