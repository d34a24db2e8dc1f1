// Poker's rounds: drawn from the state manager of the scene.
#pragma once

#include "ingame/rounds/RoundSource.h"

namespace casino {

class PokerRounds final : public RoundSource {
public:
    static PokerRounds& Get();

    Game GetGame() const override;
    GameSize GetGameSize() const override { return GameSize::Widescreen; }
    bool IsIdle() const override;
    bool IsPlayingBonus() const override { return false; }
    int GetTotalBet() const override;
    int GetWinnings() const override;
    bool IsBigWin(int screenTotal, int) const override { return GetWinnings() >= screenTotal; }
    void ActivateOfflineCredits() override;
    void DeactivateOfflineCredits() override;
    void AddCredits(int amount) override;
    // The table hears of it over the bus.
    void SetTrainingMode(bool) override {}

private:
    PokerRounds();
};

}  // namespace casino
