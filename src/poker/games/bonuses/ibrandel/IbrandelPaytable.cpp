#include "poker/games/bonuses/ibrandel/IbrandelPaytable.h"

#include <algorithm>
#include <map>

#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/paytables/ByFamily.h"

namespace casino::poker {

REGISTER_COMPONENT(IbrandelPaytable);

const int* IbrandelPaytable::FullPayOf(HandResultType result) const {
    using enum GameFamily;
    using enum HandResultType;
    // clang-format off
    static const ByFamily<std::map<HandResultType, int>> fullPays{
        {{F0SF0}, {{RoyalFlush, 8000}, {StraightFlush, 700}, {FourOfAKind, 360},
                   {FullHouse, 135}, {Flush, 90}, {Straight, 55}, {ThreeOfAKind, 40}}},
        {{F1SF0}, {{RoyalFlush, 8000}, {StraightFlush, 700},
                   {FourOfAKind_Aces, 1200}, {FourOfAKind_234, 600}, {FourOfAKind_5ThruK, 350},
                   {FullHouse, 125}, {Flush, 75}, {Straight, 60}, {ThreeOfAKind, 40}}},
        {{F3SF1}, {{RoyalFlush, 8000}, {StraightFlush, 600},
                   {FourOfAKind_Aces, 2000}, {FourOfAKind_234, 1000}, {FourOfAKind_5ThruK, 600},
                   {FullHouse, 120}, {Flush, 85}, {Straight, 65}, {ThreeOfAKind, 35}}},
        {{F4SF1}, {{RoyalFlush, 8000}, {StraightFlush, 600}, {FourOfAKind_AceKicker, 5000}, {FourOfAKind_234Kicker, 2000},
                   {FourOfAKind_Aces, 2000}, {FourOfAKind_234, 1000}, {FourOfAKind_5ThruK, 600},
                   {FullHouse, 120}, {Flush, 75}, {Straight, 55}, {ThreeOfAKind, 35}}},
        {{F9SF2}, {{RoyalFlush_NoWild, 8000}, {FourW, 2400}, {RoyalFlush_Wild, 300}, {FiveK, 175}, {StraightFlush, 110},
                   {FourOfAKind, 45}, {FullHouse, 45}, {Flush, 35}, {Straight, 25}}},
    };
    // clang-format on
    const auto& pays = fullPays.Of(family);
    const auto found = pays.find(result);
    return found == pays.end() ? nullptr : &found->second;
}

int IbrandelPaytable::StageOf(HandResultType result, int stake) const {
    return FullPayOf(result) ? std::clamp(stake, plainBet, fullBet) - plainBet : 0;
}

int IbrandelPaytable::ActiveStageOf(HandResultType result, int stake) {
    const auto* table = dynamic_cast<IbrandelPaytable*>(GameStateManagerBehaviour::GetActivePaytable());
    return table ? table->StageOf(result, stake) : 0;
}

int IbrandelPaytable::CalcWinnings(Rows vals, int stake, float payMod, HandResultType eval) const {
    const int plain = poker::CalcWinnings(vals, std::min(stake, plainBet), payMod, eval, {plainBet});
    const int stage = StageOf(eval, stake);
    return stage == 0 ? plain : plain + (*FullPayOf(eval) - plain) * stage / (fullBet - plainBet);
}

}  // namespace casino::poker
