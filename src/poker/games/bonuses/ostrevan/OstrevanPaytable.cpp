#include "poker/games/bonuses/ostrevan/OstrevanPaytable.h"

#include "poker/framework/bets/BettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanPaytable);

int OstrevanPaytable::CalculateWinnings(HandResultType result, int stake, PaytableType type) const {
    const bool hasBonusBet =
        type == PaytableType::Bonus || stake > BettingSystem::instance->MaximumBetPerHand;
    return Paytable::CalculateWinnings(result, stake, type) + (hasBonusBet ? BonusOn(result) : 0);
}

}  // namespace casino::poker
