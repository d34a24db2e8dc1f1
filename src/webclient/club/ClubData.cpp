#include "webclient/club/ClubData.h"

#include "engine/Numbers.h"

namespace casino {

void UserData::Describe(RecordFields& fields) {
    SuccessValidationResponse::Describe(fields);
    fields("referrals", referrals)("pointsPlay", pointsPlay)("pointsRefer", pointsRefer);
    fields("pointsOther", pointsOther)("redeemed", redeemed);
    fields("photo", photo)("feedback", feedback)("videos", videos);
}

int UserData::GetLifetimeTotal() const {
    return engine::ToMoney(int64_t{pointsPlay} + pointsRefer + pointsOther);
}

int UserData::GetActiveBalance() const { return engine::ToMoney(int64_t{GetLifetimeTotal()} - redeemed); }

void EarnData::Describe(RecordFields& fields) {
    SuccessValidationResponse::Describe(fields);
    fields("photo", photo)("photoImg", photoImg)("referral", referral)("referralImg", referralImg);
    fields("feedback", feedback)("feedbackImg", feedbackImg);
    fields("rewardedVideo", rewardedVideo)("rewardedVideoImg", rewardedVideoImg)("videoMax", videoMax);
    fields("day7points", day7points)("day14points", day14points);
    fields("goldImg2", goldImg2)("goldImg5", goldImg5)("goldImg30", goldImg30)("goldImg70", goldImg70);
}

std::string EarnData::PictureOfProduct(int productID) const {
    switch (productID) {
        case 1:
            return goldImg2;
        case 2:
            return goldImg5;
        case 4:
            return goldImg30;
        case 5:
            return goldImg70;
        default:
            return {};
    }
}

void RedeemData::Describe(RecordFields& fields) {
    SuccessValidationResponse::Describe(fields);
    fields("items", items);
}

std::vector<RedeemData::Product> RedeemData::Products() const {
    std::vector<Product> products;
    for (const RedeemItem& item : items) {
        const auto id = engine::ParseNumber<int>(item.productID);
        const auto cost = engine::ParseNumber<int>(item.points);
        if (id && cost && *cost >= 0 && !std::ranges::count(products, *id, &Product::id))
            products.push_back({*id, item.name, *cost});
    }
    return products;
}

std::string RedeemData::NameOfProduct(int productID) const {
    for (const Product& product : Products())
        if (product.id == productID) return product.name;
    return {};
}

void AchievementItem::Describe(RecordFields& fields) {
    fields("awardID", awardID)("name", name)("image", image)("desc", desc)("detail", detail);
}

std::optional<int> AchievementItem::Id() const { return engine::ParseNumber<int>(awardID); }

void AchievementData::Describe(RecordFields& fields) {
    SuccessValidationResponse::Describe(fields);
    fields("items", items);
}

void UnlockData::Describe(RecordFields& fields) {
    SuccessValidationResponse::Describe(fields);
    fields("awards", awards);
}

int UnlockData::TimesEarned(int awardID) const {
    for (const UnlockItem& award : awards)
        if (engine::ParseNumber<int>(award.awardID) == awardID)
            return engine::ParseNumber<int>(award.cnt).value_or(0);
    return 0;
}

void ClubData::Describe(RecordFields& fields) {
    fields("userData", userData)("earnData", earnData)("redeemData", redeemData);
    fields("achievementData", achievementData)("unlockData", unlockData);
    fields("isDevAccount", isDevAccount)("isAvailable", isAvailable)("isCached", isCached);
}

std::optional<RedeemData::Product> ClubData::NextRedeemable() const {
    for (const RedeemData::Product& product : redeemData.Products())
        if (product.cost > userData.GetActiveBalance()) return product;
    return std::nullopt;
}

void RedeemResponse::Describe(RecordFields& fields) {
    SuccessValidationResponse::Describe(fields);
    fields("goldStr", goldStr);
}

}  // namespace casino
