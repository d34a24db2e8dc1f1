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

    // Both for the bet and the number of spots that the card has now.
    virtual int GetMultiplier() const { return played.GetCurr(GetBet(), Picks()); }
    int GetNextMultiplier() const { return Data().GetNext(GetBet(), Picks()); }
    void SetMultiplier(int multiplier) { played.SetCurr(GetBet(), Picks(), multiplier); }
    void SetNextMultiplier(int multiplier) { Data().SetNext(GetBet(), Picks(), multiplier); }
    // For every bet and number of spots.
    void ForgetUsedMultipliers() { played.ClearCurr(); }
    void ForgetPractice() { earned.erase(""); }

    // Before any multiplier.
    bool HasBigWin() const { return GetBet() > 0 && GetPayout() >= 50 * GetBet(); }

private:
    CardData& Data() const;

    CardData played;  // of the round on the table, whoever's credits are in play after it
    // On the credits of each CreditsInPlay::Owner, for which they wait while the table is open.
    mutable std::map<std::string, CardData> earned;
};

}  // namespace casino::keno
