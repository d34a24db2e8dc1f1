#include "lobby/club/MotherRewardedAdButton.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "services/adverts/AdManager.h"

namespace casino {

REGISTER_COMPONENT(MotherRewardedAdButton);

void MotherRewardedAdButton::Describe(engine::Fields& fields) {
    fields("button", button)("pointsText", pointsText);
}

void MotherRewardedAdButton::OnEnable() {
    DataHandler::OnEnable();
    Listen(AdManager::rewardedAdAvailable, [this](bool) { SetData(PlayersClubManager::Data()); });
    Listen(button->OnClick, PlayersClubManager::RequestRewardedVideo);
}

void MotherRewardedAdButton::SetData(const ClubData& data) {
    button->Object().SetActive(AdManager::IsRewardedAdAvailable() &&
                               !PlayersClubManager::MaxRewardedAdsWatched());
    pointsText->SetText(engine::Grouped(data.earnData.rewardedVideo) + " points for an ad");
}

}  // namespace casino
