#include "poker/games/morecards/vendrake/VendrakeControls.h"

#include <fmt/format.h>

#include "engine/Engine.h"
#include "engine/ui/Input.h"
#include "foundation/Instance.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/morecards/vendrake/VendrakeAudioManager.h"

namespace casino::poker {

REGISTER_COMPONENT(VendrakeSplitBettingSystem);
REGISTER_COMPONENT(VendrakePlayScreenInterfaceBehaviour);
REGISTER_COMPONENT(VendrakeSeePaysTable);

void VendrakePlayScreenInterfaceBehaviour::OnEnable() {
    PlayScreenInterfaceBehaviour::OnEnable();
    // The cards cannot be touched before the deal's wins are counted, so whoever tries ends the count.
    Listen(engine::TheInput().OnAnyPress, [this](engine::Vec2) {
        if (GameStateManagerBehaviour::GetState() == GameStateType::Dealing && IsRollingUp()) Jam();
    });
}

engine::Routine VendrakePlayScreenInterfaceBehaviour::RollUpDealWins(int win) {
    countedOnDeal = win;
    StartRollUp({.to = win, .seconds = DealingSystem::CalculateRollupDuration(win), .movesCredits = false});
    SetJamButtonEnabled();
    co_await Instance<VendrakeAudioManager>()->PlayDealCreditsRollup();
    SetJamButtonDisabled();
}

void VendrakePlayScreenInterfaceBehaviour::HideWinnings() {
    countedOnDeal = 0;
    PlayScreenInterfaceBehaviour::HideWinnings();
}

auto VendrakePlayScreenInterfaceBehaviour::GetRollUpFor(const WinningsInfo& I) const -> RollUp {
    return {.from = countedOnDeal, .to = I.Win, .seconds = I.Duration};
}

void VendrakeSeePaysTable::ShowBet() {
    JandroveSeePays::ShowBet();
    const BettingSystem& bets = *BettingSystem::instance;
    if (Bet > bets.MaximumBetPerHand)
        betLabel->SetText(fmt::format("Bet {} + {}", bets.MaximumBetPerHand, bets.BonusBetPerHand));
}

}  // namespace casino::poker
