// One bet for each card. BET ONE and BET MAX act on the card that is shown; in an all-card view BET ONE
// raises the lowest bet only, and BET MAX all. The first bet after a round begins again from nothing.
#pragma once

#include <vector>

#include "keno/core/KenoBettingSystem.h"

namespace casino::keno {

class KorvelleKenoBettingSystem : public KenoBettingSystem {
public:
    static inline engine::Ref<KorvelleKenoBettingSystem> instance;

    bool recentlyDrawn = false;  // from START to the next bet

    void SetInitialBet() override;
    bool IncreaseBet(int amount) override;
    void MaxBet() override;
    // The bet on the card that was shown last.
    int GetCurrentBet() const override { return GetBetAtIndex(currentCard); }
    int GetTotalBet() const override;
    bool IsBetMax() const override { return GetCurrentBet() == maxBet; }
    void DisplayBet() override;
    bool MustBetFirst() const override { return recentlyDrawn || GetShownBet() <= initialBet; }

    int GetBetAtIndex(int index) const { return currentBets.at(static_cast<size_t>(index)); }
    int GetBetCount() const;
    int GetHighestBet() const { return std::ranges::max(currentBets); }
    virtual int GetMaximumTotalBet() const { return maxBet * static_cast<int>(currentBets.size()); }
    bool IsTotalMax() const { return GetTotalBet() == GetMaximumTotalBet(); }
    // Whether there is a bet, and every card that has one has enough spots.
    bool CanStartRound() const;

protected:
    void OnWake() override;
    void OnEnable() override;
    Bets GetBets() const override { return {currentBets, HasBet() && !recentlyDrawn}; }
    void BringBack(const std::vector<int>& amounts) override;

    // Drops the bets of a round that has been played.
    void BeginBetChange();
    void OnBetChange() override;
    void Raise(int& bet, int amount) const { bet = std::clamp(bet + amount, initialBet, maxBet); }

    std::vector<int> currentBets;

private:
    void OnCardSwitched();
    // The bet on the shown card, or on all cards together in an all-card view.
    int GetShownBet() const;

    int currentCard = 0;
};

}  // namespace casino::keno
