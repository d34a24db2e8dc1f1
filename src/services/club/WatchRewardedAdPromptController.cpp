#include "services/club/WatchRewardedAdPromptController.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "services/club/PlayersClubManager.h"

namespace casino {

REGISTER_COMPONENT(WatchRewardedAdPromptController);

void WatchRewardedAdPromptController::Describe(engine::Fields& fields) {
    AdditiveSceneController::Describe(fields);
    fields("watchAdBtn", watchAdBtn)("pointsText", pointsText);
}

void WatchRewardedAdPromptController::OnEnable() {
    AdditiveSceneController::OnEnable();
    pointsText->SetText(engine::Grouped(PlayersClubManager::Data().earnData.rewardedVideo) + " points");
    Listen(watchAdBtn->OnClick, [this] {
        PlayersClubManager::RequestRewardedVideo();
        Close();
    });
}

}  // namespace casino
