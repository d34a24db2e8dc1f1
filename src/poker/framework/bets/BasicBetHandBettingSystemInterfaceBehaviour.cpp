#include "poker/framework/bets/BasicBetHandBettingSystemInterfaceBehaviour.h"

#include "engine/core/Fields.h"
#include "webclient/APIInterface.h"

namespace casino::poker {

REGISTER_COMPONENT(BasicBetHandBettingSystemInterfaceBehaviour);

void BasicBetHandBettingSystemInterfaceBehaviour::Describe(engine::Fields& fields) {
    BettingSystemInterfaceBehaviour::Describe(fields);
    fields("disableSelectHandsOnBetUp", disableSelectHandsOnBetUp);
}

void BasicBetHandBettingSystemInterfaceBehaviour::ActivateAllBetButtons() {
    if (!APIInterface::AwaitingScoreResponse()) BettingSystemInterfaceBehaviour::ActivateAllBetButtons();
}

bool BasicBetHandBettingSystemInterfaceBehaviour::IsUsable(BetButton button, int credits) const {
    const bool isLocked = button == BetButton::SelectHands && disableSelectHandsOnBetUp &&
                          BettingSystem::instance->GetBetPerHand() > 1;
    return !isLocked && BettingSystemInterfaceBehaviour::IsUsable(button, credits);
}

}  // namespace casino::poker
