// A pay table on which the bonus bet adds a fixed sum to the pay of every four of a kind.
#pragma once

#include "poker/features/bonus/BonusManager.h"
#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

class OstrevanPaytable : public Paytable {
public:
    // Four deuces are twelve times as rare as four of a kind without wild cards.
    static constexpr int FourOfAKindBonus(HandResultType result, GameType type) {
        if (!BonusManager::IsFourOfAKind(result, type)) return 0;
        return AreDeucesWild(type) ? 4500 : 428;
    }

    int CalculateWinnings(HandResultType result, int stake,
                          PaytableType type = PaytableType::Standard) const override;

protected:
    virtual int BonusOn(HandResultType result) const { return FourOfAKindBonus(result, GetGameType()); }
};

}  // namespace casino::poker
