#include "lobby/club/EarnPointsInterface.h"

#include <fmt/format.h>

#include "engine/core/Fields.h"
#include "foundation/App.h"
#include "lobby/Mother.h"
#include "panels/ReviewPrompt.h"
#include "services/adverts/AdManager.h"
#include "services/club/ReferralInterface.h"

namespace casino {

REGISTER_COMPONENT(EarnPointsInterface);

namespace {

void OnReferFriendClicked() {
    if (ReferralInterface::instance) ReferralInterface::instance->Show();
}

void OnLeaveReviewClicked() {
    if (!ReviewPrompt::instance) return;
    ReviewPrompt::instance->Show([](int stars, const std::string& comment) {
        PlayersClubManager::instance->OnUserFeedbackSubmitted(stars, comment);
    });
}

}  // namespace

void EarnPointsInterface::Describe(engine::Fields& fields) {
    DataHandler::Describe(fields);
    fields("playGames", playGames)("referFriend", referFriend)("friendsPlay", friendsPlay);
    fields("uploadPhoto", uploadPhoto)("leaveReview", leaveReview)("watchAd", watchAd);
    fields("playGamesInKeno", playGamesInKeno);
}

void EarnPointsInterface::OnWake() {
    if (App::IsKenoOrKenoMobile()) infoTexts.front() = playGamesInKeno;
}

void EarnPointsInterface::OnEnable() {
    DataHandler::OnEnable();
    Listen(AdManager::rewardedAdAvailable, [this](bool) { SetData(PlayersClubManager::Data()); });
    Listen(ButtonOf(playGames).OnClick, [] { Mother::instance->OpenGamesTab(); });
    Listen(ButtonOf(referFriend).OnClick, OnReferFriendClicked);
    Listen(ButtonOf(friendsPlay).OnClick, OnReferFriendClicked);
    Listen(ButtonOf(uploadPhoto).OnClick, [] { Mother::instance->OpenPhotoCrop(); });
    Listen(ButtonOf(leaveReview).OnClick, OnLeaveReviewClicked);
    Listen(ButtonOf(watchAd).OnClick, PlayersClubManager::RequestRewardedVideo);
}

void EarnPointsInterface::SetData(const ClubData& data) {
    const UserData& user = data.userData;
    const EarnData& rules = data.earnData;
    Show(referFriend, Points(rules.referral));
    Show(uploadPhoto, Points(rules.photo), user.photo == 1);
    Show(leaveReview, Points(rules.feedback), user.LeftFeedback());
    Show(watchAd,
         fmt::format("{}, maximum of {} per day", Points(rules.rewardedVideo),
                     Points(int64_t{rules.rewardedVideo} * rules.videoMax)),
         rules.success && user.videos >= rules.videoMax);
    watchAd->Need("Title").Need<engine::Label>().SetText(fmt::format("Watch an ad ({})", user.videos));
    ButtonOf(watchAd).SetInteractable(rules.success && AdManager::IsRewardedAdAvailable());
}

engine::Button& EarnPointsInterface::ButtonOf(const Way& way) {
    return way->Need("Go").Need<engine::Button>();
}

void EarnPointsInterface::Show(const Way& way, const std::string& reward, bool isDone) {
    // Before the rules have come, nothing is promised.
    way->Need("Reward").Need<engine::Label>().SetText(PlayersClubManager::Data().earnData.success ? reward
                                                                                                  : "");
    way->Need("Go").SetActive(!isDone);
    way->Need("Done").SetActive(isDone);
}

}  // namespace casino
