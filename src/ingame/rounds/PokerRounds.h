// Poker's rounds, as the state manager of the scene reports them.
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
    // Goes by what the service has said about this game, or else by its scene. False while the partner's
    // staff demonstrate the game.
    bool UseStoplight() const override;

private:
    PokerRounds();
    bool hasDrawn = false;
};

}  // namespace casino
