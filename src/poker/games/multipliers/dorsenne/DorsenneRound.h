// The roles of Dorsenne's table.
#pragma once

#include "poker/framework/bets/InitialSplitBetBettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/views/StandardSplitHandInterfaceBehaviour.h"

namespace casino::poker {

// Bet one deals when it adds the bonus; bet all hands adds it and waits.
class DorsenneBettingSystem : public InitialSplitBetBettingSystem {
public:
    BetLadder Ladder() const override;

protected:
    Bet NextBet(BetButton button, const Bet& from) const override;
    void PlaySoundForBet(BetButton button) override;
};

class DorsenneDealingSystem : public DealingSystem {
public:
    bool CanWePlayWinSounds() const override;
    void PlayWinSound(int iHandIndex, HandResultType Result) override;

protected:
    // Pays a dealt top award when the boxes have come to rest.
    void HandIsUnbeatable() override;
};

// Keeps the dealt result back while the boxes move, and spells a final win out: 30 x 4 = 120.
class DorsenneHandInterfaceBehaviour : public StandardSplitHandInterfaceBehaviour {
public:
    DorsenneHandInterfaceBehaviour() { winText = WinTextForm::WinFirst; }

    void ShowStandardEvaluation(HandResultType result) override;
    void ShowProspectiveEvaluation(int pretendWinnings) override;

protected:
    void OnLateFrame() override;

private:
    bool delayShowEvaluation = false;
};

}  // namespace casino::poker
