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
    using engine::Grouped;
    const UserData& user = data.userData;
    const int balance = user.GetActiveBalance();
    lifetimeFromPlayText->SetText(Grouped(user.pointsPlay));
    referralsTitleText->SetText(fmt::format("Referrals ({})", Grouped(user.referrals)));
    referralsValueText->SetText(Grouped(user.pointsRefer));
    otherBonusesText->SetText(Grouped(user.pointsOther));
    lifetimeTotalText->SetText(Grouped(user.GetLifetimeTotal()));
    redeemedText->SetText(Grouped(user.redeemed));
    balanceText->SetText(Grouped(balance));

    const auto next = data.NextRedeemable();
    nextRewardText->Object().Parent()->SetActive(next.has_value());
    if (!next) return;
    engine::ForeignText::Show(*nextRewardText, next->name,
                              Grouped(int64_t{next->cost} - balance) + " more for ");
    nextRewardProgress->SetValue(balance > 0 ? static_cast<float>(balance) / static_cast<float>(next->cost)
                                             : 0);
}

}  // namespace casino
