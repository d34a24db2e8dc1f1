#include "lobby/club/YourPointsInterface.h"

#include <fmt/format.h>

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/ui/ForeignText.h"

namespace casino {

REGISTER_COMPONENT(YourPointsInterface);

void YourPointsInterface::Describe(engine::Fields& fields) {
    DataHandler::Describe(fields);
    fields("lifetimeFromPlayText", lifetimeFromPlayText)("otherBonusesText", otherBonusesText);
    fields("referralsTitleText", referralsTitleText)("referralsValueText", referralsValueText);
    fields("lifetimeTotalText", lifetimeTotalText)("redeemedText", redeemedText)("balanceText", balanceText);
    fields("nextRewardText", nextRewardText)("nextRewardProgress", nextRewardProgress);
}

void YourPointsInterface::SetData(const ClubData& data) {
    const UserData& user = data.userData;
    const int balance = user.GetActiveBalance();
    // Nothing is said about the points before they have come.
    const auto known = [&](int64_t points) { return user.success ? engine::Grouped(points) : std::string(); };
    lifetimeFromPlayText->SetText(known(user.pointsPlay));
    referralsTitleText->SetText(user.success ? fmt::format("Referrals ({})", known(user.referrals))
                                             : "Referrals");
    referralsValueText->SetText(known(user.pointsRefer));
    otherBonusesText->SetText(known(user.pointsOther));
    lifetimeTotalText->SetText(known(user.GetLifetimeTotal()));
    redeemedText->SetText(known(user.redeemed));
    balanceText->SetText(known(balance));

    const auto next = data.NextRedeemable();
    nextRewardText->Object().Parent()->SetActive(next.has_value());
    if (!next) return;
    engine::ForeignText::Show(*nextRewardText, next->name,
                              engine::Grouped(int64_t{next->cost} - balance) + " more for ");
    nextRewardProgress->SetValue(balance > 0 ? static_cast<float>(balance) / static_cast<float>(next->cost)
                                             : 0);
}

}  // namespace casino
