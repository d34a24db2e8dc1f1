#include "poker/games/pastrel/doublepsl/DPSLSeePaysScreen.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "poker/framework/bets/BettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(DPSLSeePaysScreen);

void DPSLSeePaysScreen::Describe(engine::Fields& fields) {
    PSLSeePays::Describe(fields);
    fields("plainBet", plainBetLabel)("bonusBet", BonusBetLabel)("totalBet", TotalBetLabel);
}

void DPSLSeePaysScreen::ShowBet() {
    PSLSeePays::ShowBet();
    const int plain = std::min(Bet, BettingSystem::instance->MaximumBetPerHand);
    plainBetLabel->SetText(std::to_string(plain));
    BonusBetLabel->SetText(std::to_string(Bet - plain));
    TotalBetLabel->SetText(std::to_string(Bet));
}

}  // namespace casino::poker
