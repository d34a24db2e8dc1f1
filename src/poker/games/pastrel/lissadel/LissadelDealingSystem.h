// Lissadel Draw is Kellmar's game on twenty-five hands, which are large enough to name their results. These
// are its dealer, its bet and the view of a hand.
#pragma once

#include "poker/features/manyhands/KM100_AudioManagerBehaviour.h"
#include "poker/features/manyhands/KM100_DealingSystem.h"
#include "poker/features/manyhands/KM100_HandBettingSystem.h"
#include "poker/framework/views/StandardNoSplitHandInterfaceBehaviour.h"

namespace casino::poker {

class LissadelDealingSystem : public KM100_DealingSystem {
public:
    void PlayDealWinSound(int, HandResultType) override { AudioManagerBehaviour::PlayDealWinSound(); }
};

class Combo25HandBettingSystem : public KM100_HandBettingSystem {
protected:
    void OnBetSet() override {}
};

// The view of a hand, whose indicator has the colour of the row that counts its result.
class Combo25HandInterface : public StandardNoSplitHandInterfaceBehaviour {
public:
    Combo25HandInterface() { winText = WinTextForm::MultiplierTimesWin; }

protected:
    void LightWinningCards(HandResultType result) override;
};

}  // namespace casino::poker
