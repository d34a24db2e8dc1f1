// The club's page that says where the member's points have come from and what is left of them.
#pragma once

#include "engine/ui/ProgressBar.h"
#include "lobby/club/DataHandler.h"

namespace casino {

class YourPointsInterface : public DataHandler {
protected:
    void Describe(engine::Fields& fields) override;
    void SetData(const ClubData& data) override;

private:
    engine::Ref<engine::Label> lifetimeFromPlayText, referralsTitleText, referralsValueText, otherBonusesText;
    engine::Ref<engine::Label> lifetimeTotalText, redeemedText, balanceText, nextRewardText;
    engine::Ref<engine::ProgressBar> nextRewardProgress;
};

}  // namespace casino
