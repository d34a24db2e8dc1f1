// Poker's rounds: drawn from the state manager of the scene.
#pragma once

#include "ingame/rounds/RoundSource.h"

namespace casino {

class PokerRounds final : public RoundSource {
public:
    static PokerRounds& Get();

    Game GetGame() const override;
    GameSize GetGameSize() const override;
    bool IsIdle() const override;
    bool IsPlayingBonus() const override;
    int GetTotalBet() const override;
    int GetWinnings() const override;
    bool IsBigWin(int screenTotal, int screenHand) const override;
    double GetRevealTime() const override;
    void AddCredits(int amount) override;
    void SetTrainingMode(bool isTraining) override;
    // What the service has said of this game, or else what its scene says. Never in a demonstration.
    bool UseStoplight() const override;

private:
    PokerRounds();
    bool hasDrawn = false;
};

}  // namespace casino
