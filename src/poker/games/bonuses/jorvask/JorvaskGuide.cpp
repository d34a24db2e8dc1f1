#include "poker/games/bonuses/jorvask/JorvaskGuide.h"

#include "poker/games/bonuses/jorvask/JorvaskRule.h"

namespace casino::poker {

REGISTER_COMPONENT(JorvaskGuide);

std::string JorvaskGuide::PayText(const Paytable& paytable, int stake, PaytableType) const {
    const PaytableType table = stake == jorvaskBet ? PaytableType::Bonus : PaytableType::Standard;
    return SplitBetHandGuideBehaviour::PayText(paytable, stake, table);
}

}  // namespace casino::poker
