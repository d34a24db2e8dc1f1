#include "keno/boards/faldorn/OBSorrelinFaldornKenoDrawAnimation.h"

#include "engine/core/Fields.h"
#include "keno/boards/board/OBSorrelinKenoBoardAnimator.h"
#include "keno/features/faldorn/FaldornKenoAudio.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinFaldornKenoDrawAnimation);

void OBSorrelinFaldornKenoDrawAnimation::Describe(engine::Fields& fields) {
    OBSorrelinKenoDrawAnimation::Describe(fields);
    fields("eruption", eruption)("idleBanners", idleBanners)("idleAnimations", idleAnimations);
}

void OBSorrelinFaldornKenoDrawAnimation::OnEnable() {
    Listen(KenoGameStateManager::OnGameStateBegins, &OBSorrelinFaldornKenoDrawAnimation::OnGameStateBegins);
}

engine::Routine OBSorrelinFaldornKenoDrawAnimation::DrawChosenLoop() {
    eruption->SetActive(!IsSkippingAnimations());
    co_await OBSorrelinKenoDrawAnimation::DrawChosenLoop();
    eruption->SetActive(false);
}

void OBSorrelinFaldornKenoDrawAnimation::OnGameStateBegins(KenoGameStateManager::GameState) {
    idling.Stop();
    for (const auto& banner : idleBanners) banner->SetActive(false);
    for (const auto& scene : idleAnimations) scene->SetActive(false);
    if (KenoGameStateManager::IsPicking() && !idleBanners.empty() && !idleAnimations.empty())
        idling = Start(PlayIdleAnimations());
}

engine::Routine OBSorrelinFaldornKenoDrawAnimation::PlayIdleAnimations() {
    // The first banner and the first scene of a visit come sooner.
    double pause = KenoGameStateManager::GetPrior() == KenoGameStateManager::GameState::None ? 1 : 2;
    for (size_t turn = 0;; ++turn, pause = 2) {
        engine::SceneObject& banner = *idleBanners[turn % idleBanners.size()];
        co_await engine::Seconds(pause);
        banner.SetActive(true);
        co_await engine::Seconds(3);
        banner.SetActive(false);
        co_await engine::Seconds(pause);
        co_await PlayIdleAnimation(*idleAnimations[turn % idleAnimations.size()]);
    }
}

engine::Routine OBSorrelinFaldornKenoDrawAnimation::PlayIdleAnimation(engine::SceneObject& scene) {
    float left = OBSorrelinKenoBoardAnimator::ShowOverlay(scene);
    if (scene.name.find("Ptero") != std::string::npos && left > 1) {
        co_await engine::Seconds(1);
        FaldornKenoAudio::PlayPterodactylScreech();
        left -= 1;
    }
    co_await engine::Seconds(left);
    scene.SetActive(false);
}

}  // namespace casino::keno
