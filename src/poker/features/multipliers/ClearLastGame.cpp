#include "poker/features/multipliers/ClearLastGame.h"

#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/bets/BettingSystemInterfaceBehaviour.h"

namespace casino::poker {

void ClearLastGame() {
    BettingSystem::instance->GetInterface()->DeactivateAllBetButtons();
    Send<Message::HideAllHandIndicators>();
    Send<Message::HideAllHeldIndicators>();
    Send<Message::HideWinnings>();
}

}  // namespace casino::poker
