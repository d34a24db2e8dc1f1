// Free games after a round that has earned them: doors, then draw after draw at no cost and at double pay,
// doors again, and one pay-out of all of it with the round that began it. A game gets them
// through `WithFreeGames`.
#pragma once

#include "engine/core/Component.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

class BonusDoors;
class FreeGamesPanel;

class FreeGames : public engine::Component {
public:
    static inline engine::Ref<FreeGames> instance;
    // Both are raised behind closed doors. At the first the table takes on its bonus look, at the second it
    // shows the paid round again.
    static inline engine::Event<> OnFirstAnimationEnded;
    static inline engine::Event<> OnFinalAnimationEnded;

    static constexpr int multiplier = 2;

    void Begin(int winOfRound, int awards);
    void Collect(int win);
    // Rolls the total onto the credits, which moves the round on. The player cannot cut it short.
    void PayOut();

    // True from `Begin` until the doors have closed for the second time.
    bool IsBonusRound() const { return isBonusRound; }
    // True from `Begin` until the round is cleared from the table.
    bool HasBegun() const { return hasBegun; }
    int RoundsCompleted() const { return roundsCompleted; }
    int BonusWinnings() const { return bonusWinnings; }
    int Winnings() const;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = *this; }
    void OnEnable() override;

private:
    engine::Routine Play();
    engine::Routine StartBonusDraws();
    void SetBonusRound(bool isOn);
    void OnGameStateBegins(KenoGameStateManager::GameState state);
    void OnDrawEnded();
    void Forget();

    int numberBonusRounds = 12;  // for each award
    float pauseBetween = 3, pauseAfterWin = 0;
    engine::Ref<BonusDoors> doors;
    engine::Ref<FreeGamesPanel> panel;

    bool hasBegun = false, isBonusRound = false;
    bool continueBonusDraws = false;
    int roundsRemaining = 0, roundsCompleted = 0;
    int roundWinnings = 0, bonusWinnings = 0;
};

}  // namespace casino::keno
