// Keno's rounds, as the state manager of the scene reports them.
#pragma once

#include "ingame/rounds/RoundSource.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino {

class KenoRounds final : public RoundSource {
public:
    static KenoRounds& Get();

    Game GetGame() const override;
    GameSize GetGameSize() const override;
    bool IsIdle() const override;
    bool IsPlayingBonus() const override;
    int GetTotalBet() const override;
    int GetWinnings() const override;
    bool IsBigWin(int screenTotal, int) const override { return GetWinnings() >= screenTotal; }
    void AddCredits(int amount) override;
    void SetTrainingMode(bool isTraining) override;

private:
    KenoRounds();
    void OnStateBegins(keno::KenoGameStateManager::GameState state) const;
};

}  // namespace casino
