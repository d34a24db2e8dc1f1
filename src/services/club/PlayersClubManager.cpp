#include "services/club/PlayersClubManager.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/Numbers.h"
#include "engine/devices/DeviceLife.h"
#include "engine/store/Preferences.h"
#include "foundation/Counted.h"
#include "services/adverts/AdManager.h"
#include "services/club/RedeemInterface.h"
#include "services/club/RewardInterface.h"
#include "services/loading/Loader.h"
#include "webclient/APIInterface.h"
#include "webclient/DueList.h"
#include "webclient/Persistence.h"
#include "webclient/PlayerPointsAPI.h"
#include "webclient/UserAPI.h"
#include "webclient/club/PlayersClubAPI.h"
#include "webclient/club/Redemptions.h"
#include "webclient/network/Connection.h"

namespace casino {

REGISTER_COMPONENT(PlayersClubManager);

namespace {

std::string ClubDataKey(int member) { return fmt::format("LM_PlayersClubData_{}", member); }

// The service has accepted this member in this run, and nobody else has signed in since.
bool HasLoginOf(int member) {
    return member != 0 && APIInterface::UserValid() && Persistence::Login().lmid == member;
}

// The adverts that a member has watched, and whose reward the service is not known to have recorded.
std::string UnrewardedAdsKey(int member) { return fmt::format("unrewarded_ads_{}", member); }
int UnrewardedAds(int member) { return engine::ThePreferences().GetInt(UnrewardedAdsKey(member)); }
// While a reward is on its way, the player can delete what the device keeps.
void CountUnrewardedAds(int member, int change) {
    engine::ThePreferences().SetInt(UnrewardedAdsKey(member), std::max(0, UnrewardedAds(member) + change));
}

void Thank(int points, const std::string& reason, const std::string& picture) {
    if (RewardInterface::instance) RewardInterface::instance->Show(Counted(points, "point"), reason, picture);
}

bool IsLobbyOpen() { return engine::TheScenes().Active() == App::MotherScene(); }

}  // namespace

void PlayersClubManager::OnEnable() {
    Listen(UserAPI::onLogin, &PlayersClubManager::OnUserLoggedIn);
    Listen(UserAPI::onLogout, &PlayersClubManager::OnUserLoggedOut);
    Listen(UserAPI::onUserImageUploaded, &PlayersClubManager::OnUserImageUploaded);
    Listen(Loader::OnLoadingComplete, &PlayersClubManager::OnSceneLoadComplete);
    Listen(PlayerPointsAPI::OnStatsUpdate, &PlayersClubManager::OnPointsPosted);
    Listen(DueList::onTurn,
           DueList::Entry(
               [this] { return (isBalanceDue || isDataDue) && !playersClubDataRequested && MayAsk(); },
               [this] { Refresh(); }));
    Listen(DueList::onTurn, DueList::Entry([this] { return IsAdRewardDue(); }, [this] { RecordAdReward(); }));
    Listen(engine::DeviceLife::OnPause, [this] { appWasPaused = true; });
}

const ClubData& PlayersClubManager::Data() {
    static const ClubData blank;
    return instance ? instance->clubData : blank;
}

bool PlayersClubManager::IsExpected() {
    return instance && instance->member != 0 && !instance->hasAnswer && !Connection::IsOffline();
}

void PlayersClubManager::OnUserLoggedIn() {
    appWasPaused = false;
    if (!playersClubDataRequested || member != APIInterface::SignedInMember()) Refresh();
}

void PlayersClubManager::OnUserLoggedOut() {
    playersClubDataRequested = watchingAd = appWasPaused = false;
    isBalanceDue = isDataDue = true;
    hasAnswer = false;
    member = 0;
    clubData = {};
    OnPlayersClubDataUpdated.Raise(clubData);
}

void PlayersClubManager::OnSceneLoadComplete() {
    if (IsLobbyOpen() && !playersClubDataRequested) Refresh();
    ShowAnswers();
}

// The last points of a game can reach the service after the lobby has asked for the club's data. The answer is
// awaited all the same: if each post asked anew, it might never come over a slow line.
void PlayersClubManager::OnPointsPosted(bool success) {
    if (success && playersClubDataRequested)
        hasPostedMeanwhile = true;
    else if (success && IsLobbyOpen() &&
             PlayerPointsAPI::GetServerPoints() != clubData.userData.GetActiveBalance()) {
        isDataDue = true;  // during an advert, it cannot be asked for yet
        Refresh();
    }
}

// The data.

void PlayersClubManager::Refresh() {
    LoadClubData();
    playersClubDataRequested = MayAsk();
    hasPostedMeanwhile = false;
    if (!playersClubDataRequested) return;
    PlayersClubAPI::RequestClubData(member, Persistence::Login().token,
                                    [this, asker = member](const ClubData& answer) {
                                        if (asker == member && playersClubDataRequested) OnClubData(answer);
                                    });
}

bool PlayersClubManager::MayAsk() const {
    if (member == 0) return false;
    if (HasLoginOf(member) && Connection::IsConnected() && !watchingAd && !appWasPaused &&
        !PlayersClubAPI::IsRedeeming() && recordingAdOf != member)
        return true;
    engine::log::Info(
        "Players Club data could not be requested. User Valid? {}  Connected? {} "
        "Watching Ad ? {} App Paused? {}",
        HasLoginOf(member), Connection::IsConnected(), watchingAd, appWasPaused);
    return false;
}

// Whatever has not arrived stays as it was.
void PlayersClubManager::OnClubData(const ClubData& answer) {
    // The service may have recorded the reward for a watched advert although its reply was lost. The count of
    // adverts shows that, unless an older advert has left the count after a day: then the points do.
    const UserData &before = clubData.userData, &now = answer.userData;
    const bool isAdRewarded = now.success && clubData.earnData.success && UnrewardedAds(member) > 0 &&
                              (now.videos > before.videos || now.pointsOther - int64_t{before.pointsOther} ==
                                                                 clubData.earnData.rewardedVideo);
    const auto take = [&](auto ClubData::*record) {
        if ((answer.*record).success) clubData.*record = answer.*record;
    };
    take(&ClubData::userData);
    take(&ClubData::earnData);
    take(&ClubData::redeemData);
    take(&ClubData::achievementData);
    take(&ClubData::unlockData);
    clubData.isAvailable = answer.isAvailable;
    clubData.isCached = false;
    clubData.isDevAccount = APIInterface::GetUser().dev;
    playersClubDataRequested = false;
    isDataDue = !answer.isAvailable;
    hasAnswer = true;
    if (answer.userData.success) {
        isBalanceDue = false;
        if (IsLobbyOpen()) AskForLostAnswers();
    }
    OnPlayersClubDataUpdated.Raise(clubData);
    SaveClubData();
    ShowAnswers();
    if (isAdRewarded) OnAdRewarded();
    if (hasPostedMeanwhile) OnPointsPosted(true);
}

void PlayersClubManager::LoadClubData() {
    const int signedIn = APIInterface::SignedInMember();
    if (std::exchange(member, signedIn) != signedIn) {
        isBalanceDue = isDataDue = true;
        hasAnswer = false;
    }
    clubData = {};
    if (member != 0) RecordText::Read(engine::ThePreferences().GetText(ClubDataKey(member)), clubData);
    OnPlayersClubDataUpdated.Raise(clubData);
}

void PlayersClubManager::SaveClubData() {
    clubData.SetCached();
    engine::ThePreferences().SetText(ClubDataKey(member), RecordText::Write(clubData));
}

// Rewards.

template <class Reply>
std::function<void(const Reply&)> PlayersClubManager::OnRecorded(
    std::function<void(const Reply&)> onSuccess) {
    return [this, onSuccess, asker = member](const Reply& reply) {
        if (asker != member) return;
        if (reply.success) onSuccess(reply);
        CatchUp();
    };
}

// Also after a failure: a request whose reply is lost may well have been carried out. The player's record
// brings their level, their number of achievements and the balance of their points.
void PlayersClubManager::CatchUp() {
    isBalanceDue = true;
    Refresh();
    UserAPI::PostUserDetailsRequest();
}

void PlayersClubManager::Grant(int points, const std::string& reason, const std::string& picture) {
    AddPoints(points);
    // Before the club's rules have come, only the next balance tells what the player has earned.
    if (clubData.earnData.success) Thank(points, reason, picture);
}

void PlayersClubManager::AddPoints(int points) {
    clubData.userData.pointsOther = engine::ToMoney(int64_t{clubData.userData.pointsOther} + points);
    AnnounceChange(points);
}

void PlayersClubManager::AnnounceChange(int points) {
    PlayerPointsAPI::AddToServerPoints(points);
    SaveClubData();
    OnPlayersClubDataUpdated.Raise(clubData);
}

// The service grants this reward on its own when it gets the photo.
void PlayersClubManager::OnUserImageUploaded(bool success) {
    if (member == 0 || clubData.userData.photo == 1) return;
    if (success && clubData.earnData.success) {
        clubData.userData.photo = 1;
        Grant(clubData.earnData.photo, "for uploading your first photo.", clubData.earnData.photoImg);
        onUserImageUploaded.Raise();
    }
    // UserAPI has already asked for the player's record.
    isBalanceDue = true;
    Refresh();
}

void PlayersClubManager::OnUserFeedbackSubmitted(int stars, const std::string& comment) {
    if (member == 0) return onUserFeedbackSubmitted.Raise(stars);
    if (HasReviewed()) return;
    const auto reward = [this, stars](const RecordResponse&) {
        clubData.userData.feedback = 1;
        Grant(clubData.earnData.feedback, "for submitting your review.", clubData.earnData.feedbackImg);
        onUserFeedbackSubmitted.Raise(stars);
    };
    UserAPI::AwaitSignIn([asker = member, stars, comment, onReply = OnRecorded<RecordResponse>(reward)] {
        if (HasLoginOf(asker))
            PlayersClubAPI::RecordFeedback(asker, Persistence::Login().token, stars, comment, onReply);
    });
}

void PlayersClubManager::RequestRewardedVideo() {
    if (!instance || instance->watchingAd) return;
    instance->watchingAd = AdManager::ShowRewardedAd(
        [viewer = instance->member] { instance->OnRewardedVideoWatched(viewer); },
        [] { instance->watchingAd = false; }, [] { instance->OnRewardedVideoFailed(); });
}

void PlayersClubManager::OnRewardedVideoWatched(int viewer) {
    watchingAd = false;
    if (viewer == member && MaxRewardedAdsWatched()) return;
    CountUnrewardedAds(viewer, 1);
    if (IsAdRewardDue()) RecordAdReward();
}

// One at a time, and only from a known balance: if no answer comes, the next balance has to show whether the
// reward was recorded.
bool PlayersClubManager::IsAdRewardDue() const {
    return UnrewardedAds(member) > 0 && !MaxRewardedAdsWatched() && !isBalanceDue && recordingAdOf == 0 &&
           MayAsk();
}

void PlayersClubManager::RecordAdReward() {
    // Data that was requested earlier may or may not include this advert.
    playersClubDataRequested = false;
    recordingAdOf = member;
    // Whoever has gone meanwhile is thanked on their return, when the balance shows the reward.
    const auto reward = [this](const RecordResponse&) {
        ++clubData.userData.videos;
        AddPoints(clubData.earnData.rewardedVideo);
        OnAdRewarded();
    };
    const auto onReply = [this,
                          onRecorded = OnRecorded<RecordResponse>(reward)](const RecordResponse& reply) {
        recordingAdOf = 0;
        onRecorded(reply);
    };
    PlayersClubAPI::RecordAdReward(member, Persistence::Login().token, onReply);
}

void PlayersClubManager::OnAdRewarded() {
    CountUnrewardedAds(member, -1);
    const EarnData& rules = clubData.earnData;
    Thank(rules.rewardedVideo, "for watching a rewarded video ad.", rules.rewardedVideoImg);
    onRewardedVideoWatched.Raise();
}

void PlayersClubManager::OnRewardedVideoFailed() {
    watchingAd = false;
    APIInterface::ShowUserAlert("Rewarded Ad could not be loaded, please try again later.");
}

void PlayersClubManager::OnRequestProductRedeem(const RedeemData::Product& product) {
    if (product.cost > clubData.userData.GetActiveBalance() || !RedeemInterface::instance) return;
    RedeemInterface::instance->Show(product.name, product.cost,
                                    [this, product, asker = member](bool isConfirmed) {
                                        if (!isConfirmed) return OnPlayersClubDataUpdated.Raise(clubData);
                                        if (HasLoginOf(asker)) Redeem(product);
                                    });
}

void PlayersClubManager::Redeem(const RedeemData::Product& product) {
    const bool isFirstTry =
        !std::ranges::count(Redemptions::Unread(member), product.id, &Redemption::product);
    const std::string number = Redemptions::Take(member, product.id);
    const auto granted = [this, product](const RedeemResponse&) {
        clubData.userData.redeemed = engine::ToMoney(int64_t{clubData.userData.redeemed} + product.cost);
        ShowAnswers();
        AnnounceChange(-product.cost);
        onProductRedeemed.Raise(product.name);
    };
    // Data that was requested earlier would bring the old balance.
    playersClubDataRequested = false;
    isBalanceDue = true;
    OnPlayersClubDataUpdated.Raise(clubData);
    const auto onReply = [isFirstTry, number,
                          onRecorded = OnRecorded<RedeemResponse>(granted)](const RedeemResponse& reply) {
        if (reply.success) Redemptions::SetAnswer(number, reply.goldStr);
        // A service may go on refusing this number. Of several tries, an earlier one may have been booked.
        if (isFirstTry && !reply.success && !reply.requestFailed) Redemptions::Forget(number);
        onRecorded(reply);
    };
    PlayersClubAPI::RedeemProduct(member, Persistence::Login().token, product.id, number, onReply);
}

void PlayersClubManager::AskForLostAnswers() {
    for (const Redemption& redemption : Redemptions::Unread(member)) {
        if (redemption.answer) continue;
        const auto onReply = [this, number = redemption.number](const RedeemResponse& answer) {
            if (!answer.success) return;
            Redemptions::SetAnswer(number, answer.goldStr);
            ShowAnswers();
        };
        PlayersClubAPI::RepeatAnswer(member, Persistence::Login().token, redemption.number, onReply);
    }
}

// In a game, a hurried tap could close them unread. Whatever else takes one away, such as a game that opens,
// it comes back.
void PlayersClubManager::ShowAnswers() {
    if (!IsLobbyOpen() || Loader::IsLoading() || !RewardInterface::instance) return;
    for (const auto& [product, number, answer] : Redemptions::Unread(member))
        if (answer)
            RewardInterface::instance->Show(clubData.redeemData.NameOfProduct(product), *answer,
                                            clubData.earnData.PictureOfProduct(product), number);
}

}  // namespace casino
