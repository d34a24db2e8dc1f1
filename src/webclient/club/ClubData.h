// What the players' club knows about a member: the five replies of its service, as they are also kept on the
// device. Ids, costs and counts travel as texts.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "webclient/records/Record.h"

namespace casino {

struct UserData : SuccessValidationResponse {
    int referrals = 0;
    int pointsPlay = 0, pointsRefer = 0, pointsOther = 0;  // of all time
    int redeemed = 0;
    int photo = 0, feedback = 0;  // 1 once that reward has been given
    int videos = 0;               // rewarded adverts of the last 24 hours

    void Describe(RecordFields& fields);
    bool LeftFeedback() const { return feedback == 1; }
    int GetLifetimeTotal() const;
    int GetActiveBalance() const;
};

// The points that each deed earns, and the address of the picture that the player can then share.
struct EarnData : SuccessValidationResponse {
    int photo = 0, referral = 0, feedback = 0, rewardedVideo = 0;
    std::string photoImg, referralImg, feedbackImg, rewardedVideoImg;
    int videoMax = 0;
    int day7points = 0, day14points = 0;
    std::string goldImg2, goldImg5, goldImg30, goldImg70;

    void Describe(RecordFields& fields);
    // Empty for a product without one.
    std::string PictureOfProduct(int productID) const;
};

struct RedeemItem {
    std::string productID, name, points;

    void Describe(RecordFields& fields) { fields("productID", productID)("name", name)("points", points); }
};

struct RedeemData : SuccessValidationResponse {
    struct Product {
        int id;
        std::string name;
        int cost;
    };

    std::vector<RedeemItem> items;

    void Describe(RecordFields& fields);
    // Without those whose id or cost is not a number, and without repeated ids.
    std::vector<Product> Products() const;
    // Empty for a product that is no longer offered.
    std::string NameOfProduct(int productID) const;
};

struct AchievementItem {
    std::string awardID, name, image, desc, detail;

    void Describe(RecordFields& fields);
    std::optional<int> Id() const;
};

struct AchievementData : SuccessValidationResponse {
    std::vector<AchievementItem> items;

    void Describe(RecordFields& fields);
};

struct UnlockItem {
    std::string awardID, cnt;

    void Describe(RecordFields& fields) { fields("awardID", awardID)("cnt", cnt); }
};

struct UnlockData : SuccessValidationResponse {
    std::vector<UnlockItem> awards;

    void Describe(RecordFields& fields);
    int TimesEarned(int awardID) const;
};

// All five replies together. One that has not arrived is blank.
struct ClubData {
    UserData userData;
    EarnData earnData;
    RedeemData redeemData;
    AchievementData achievementData;
    UnlockData unlockData;
    bool isDevAccount = false;
    bool isAvailable = false;  // fresh from the service, and whole
    bool isCached = false;

    void Describe(RecordFields& fields);
    void SetCached() {
        isAvailable = false;
        isCached = true;
    }
    // The first product that the balance does not reach.
    std::optional<RedeemData::Product> NextRedeemable() const;
};

using RecordResponse = SuccessValidationResponse;

struct RedeemResponse : SuccessValidationResponse {
    std::string goldStr;  // what was granted

    void Describe(RecordFields& fields);
};

}  // namespace casino
