#include "services/club/WatchRewardedAdPromptController.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "foundation/Counted.h"
#include "services/club/PlayersClubManager.h"

namespace casino {

REGISTER_COMPONENT(WatchRewardedAdPromptController);

void WatchRewardedAdPromptController::Describe(engine::Fields& fields) {
    AdditiveSceneController::Describe(fields);
    fields("watchAdBtn", watchAdBtn)("pointsText", pointsText);
}

void WatchRewardedAdPromptController::OnEnable() {
    AdditiveSceneController::OnEnable();
    pointsText->SetText(Counted(PlayersClubManager::Data().earnData.rewardedVideo, "point"));
    Listen(watchAdBtn->OnClick, [this] {
        PlayersClubManager::RequestRewardedVideo();
        Close();
    });
}

}  // namespace casino
