#include "poker/features/pays/OBR_GameSeePays.h"
#include "poker/framework/bets/BettingSystem.h"

namespace casino::poker {

// The pays beside a single hand: two stakes, which follow the bet, and the bonus bet.
class JandroveSingleHandSeePays : public OBR_GameSeePays {
    void OnEnable() override {
        OBR_GameSeePays::OnEnable();
        Listen(On<PublicMessage::DealEvaluationReceived>(), &JandroveSingleHandSeePays::Blink);
        Listen(On<PublicMessage::FinalEvaluationReceived>(), &JandroveSingleHandSeePays::Blink);
        Listen(On<PublicMessage::HideAllWinIndicators>(), [this](bool) { StopBlinking(); });
        Listen(BettingSystem::onBetChanged, &JandroveSingleHandSeePays::UpdateBet);
    }

    std::vector<PayColumn> Columns() const override {
        const BettingSystem& bets = *BettingSystem::instance;
        const int stake = std::clamp(Bet, 2, bets.MaximumBetPerHand), full = bets.GetMaximumBetPerHand(true);
        return {{stake - 1}, {stake}, {full, full, PaytableType::Bonus}};
    }

    void UpdateBet() override {
        const std::vector<PayColumn> shown = Columns();
        Bet = BettingSystem::instance->GetCurrentBetIncludingBonus(0);
        if (!activePaytable) return;
        if (Columns() != shown) UpdateColumnDisplay();
        ShowBet();
    }
};

REGISTER_COMPONENT(JandroveSingleHandSeePays);

}  // namespace casino::poker
