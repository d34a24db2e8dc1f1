// Keeps the member's club data, on the device and fresh from the service, and carries out what earns or
// spends points: the first photo, a review, a rewarded advert, a redemption. Guests have no club data.
#pragma once

#include "engine/core/Component.h"
#include "webclient/club/ClubData.h"

namespace casino {

class PlayersClubManager : public engine::Component {
public:
    static inline engine::Ref<PlayersClubManager> instance;

    static inline engine::Event<const ClubData&> OnPlayersClubDataUpdated;
    // A reward has been granted. A guest's review is announced too, with its stars.
    static inline engine::Event<> onUserImageUploaded, onRewardedVideoWatched;
    static inline engine::Event<int> onUserFeedbackSubmitted;
    static inline engine::Event<const std::string&> onProductRedeemed;

    // The member's data as it was last announced; blank for a guest.
    static const ClubData& Data();
    static bool HasReviewed() { return Data().userData.LeftFeedback(); }
    static bool MaxRewardedAdsWatched() { return Data().userData.videos >= Data().earnData.videoMax; }
    // Only with a balance that the service has reported since it last changed.
    static bool MayRedeem() { return instance && !instance->isBalanceDue; }
    // Whether the first answer with the member's data is still awaited. False while offline.
    static bool IsExpected();
    static bool WatchingAd() { return instance && instance->watchingAd; }

    static void RequestRewardedVideo();
    void OnUserFeedbackSubmitted(int stars, const std::string& comment);
    // Asks the player first.
    void OnRequestProductRedeem(const RedeemData::Product& product);

protected:
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    void OnUserLoggedIn();
    void OnUserLoggedOut();
    void OnSceneLoadComplete();
    void OnPointsPosted(bool success);

    void Refresh();
    void OnClubData(const ClubData& answer);
    void LoadClubData();
    void SaveClubData();
    // False while the service's answer would be out of date, or not be heard.
    bool MayAsk() const;
    // Passes a reply on only to the player who asked, and then looks at what the service has made of it.
    template <class Reply>
    std::function<void(const Reply&)> OnRecorded(std::function<void(const Reply&)> onSuccess);
    void CatchUp();

    void OnUserImageUploaded(bool success);
    void OnRewardedVideoWatched(int viewer);
    bool IsAdRewardDue() const;
    void RecordAdReward();
    void OnAdRewarded();
    void OnRewardedVideoFailed();
    void Redeem(const RedeemData::Product& product);
    void AskForLostAnswers();
    // The answers to redemptions that the member has not read yet. Does nothing outside the lobby.
    void ShowAnswers();
    void Grant(int points, const std::string& reason, const std::string& picture);
    void AddPoints(int points);
    void AnnounceChange(int points);

    int member = 0;  // whose data this is
    ClubData clubData;
    bool playersClubDataRequested = false, hasPostedMeanwhile = false;
    // Asked for until they have come: the balance, and all five records.
    bool isBalanceDue = true, isDataDue = true;
    bool hasAnswer = false;
    bool watchingAd = false;
    int recordingAdOf = 0;  // whose watched advert is on its way to the service
    bool appWasPaused = false;
};

}  // namespace casino
