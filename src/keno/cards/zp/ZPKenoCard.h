// A card of ZP keno, whose payout is multiplied by what it earned in its last game.
#pragma once

#include "engine/Numbers.h"
#include "keno/cards/round/KorvelleKenoCard.h"
#include "keno/cards/zp/CardData.h"

namespace casino::keno {

class ZPKenoCard : public KorvelleKenoCard {
public:
    int GetWinnings() const override { return engine::ToMoney(int64_t{GetPayout()} * GetMultiplier()); }
    void ClearPicks() override;

    // Both of these are for the bet and the number of spots that the card has now.
    virtual int GetMultiplier() const { return data.GetCurr(GetBet(), Picks()); }
    int GetNextMultiplier() const { return data.GetNext(GetBet(), Picks()); }
    void SetMultiplier(int multiplier) { data.SetCurr(GetBet(), Picks(), multiplier); }
    void SetNextMultiplier(int multiplier) { data.SetNext(GetBet(), Picks(), multiplier); }
    // These forget multipliers for every bet and number of spots.
    void ForgetUsedMultipliers() { data.ClearCurr(); }
    void ForgetPractice() { data.ForgetPractice(); }

    // Whether the card has won a lot, before any multiplier.
    bool HasBigWin() const { return GetBet() > 0 && GetPayout() >= 50 * GetBet(); }

private:
    CardData data;
};

}  // namespace casino::keno
