// Cindrel Deluxe's bet and pays. The bonus is staked once a game, as a last step after the maximum, and the
// pays mark the results that earn it.
#pragma once

#include "poker/framework/bets/InitialSplitBetBettingSystem.h"
#include "poker/games/wheels/cindrel/CindrelSeePaysTable.h"
#include "poker/games/wheels/cindreldeluxe/CindrelDeluxeRules.h"

namespace casino::poker {

class CindrelDeluxeBetSystem : public InitialSplitBetBettingSystem {
public:
    BetLadder Ladder() const override;

protected:
    void Describe(engine::Fields& fields) override;
    // The clips rise with the bet: from 1 while the hands are opened, from 11 while they are raised.
    void PlaySoundForBet(BetButton button) override;

private:
    int gameBonus = 0;
    std::string betClips;  // followed by the number
};

class CindrelDeluxeSeePays : public CindrelSeePaysTable {
protected:
    std::vector<int> BetSteps() const override;
    int OpeningBet() const override;
    std::vector<PayColumn> Columns() const override;
    void ShowBet() override;
    std::string GetBonusPrefix(GameType, HandResultType result) const override {
        return IsEvalEligibleForBonus(result) ? "Bonus Win + " : "";
    }
};

class CindrelDeluxeSidecat : public BonusMarkedGuide {
protected:
    bool EarnsBonus(GameType) const override { return IsEvalEligibleForBonus(Hand); }
};

}  // namespace casino::poker
