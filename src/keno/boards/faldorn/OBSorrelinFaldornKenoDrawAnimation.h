// The draw of the egg game with several boards: a volcano erupts while a board is drawn. Between rounds,
// banners with the rules and little scenes take turns.
#pragma once

#include <vector>

#include "keno/boards/round/OBSorrelinKenoDrawAnimation.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

class OBSorrelinFaldornKenoDrawAnimation : public OBSorrelinKenoDrawAnimation {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    engine::Routine DrawChosenLoop() override;

private:
    void OnGameStateBegins(KenoGameStateManager::GameState);
    engine::Routine PlayIdleAnimations();
    engine::Routine PlayIdleAnimation(engine::SceneObject& scene);

    engine::Ref<engine::SceneObject> eruption;
    std::vector<engine::Ref<engine::SceneObject>> idleBanners, idleAnimations;
    engine::RunningRoutine idling;
};

}  // namespace casino::keno
