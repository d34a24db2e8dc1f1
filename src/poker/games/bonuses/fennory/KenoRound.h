// Fennory's dealer, bet and play bar, which bring keno into the poker round: a keno bet on top of the maximum
// poker bet, ten balls after the deal and ten after the draw.
#pragma once

#include "poker/framework/bets/SplitBetBettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"

namespace casino::poker {

class KenoDealingSystem : public DealingSystem {
public:
    void BeginDealing() override;

protected:
    void OnStart() override;
    void OnDealEnded(bool isTopAward) override;
    void HandIsUnbeatable() override;
    bool ShouldAddCashOnRF() const override;

private:
    engine::Routine SpreadRoyal();
    engine::Routine FinishKeno();
};

// The keno bet has buttons of its own; a press beyond the maximum starts again.
class KenoSplitBetBettingSystem : public SplitBetBettingSystem {
public:
    BetLadder Ladder() const override;
};

class KenoPlayInterfaceBehaviour : public PlayScreenInterfaceBehaviour {
public:
    // With a keno bet and too few marks, opens the large board instead.
    void Deal() override;

protected:
    void OnEnable() override;
    void SetDealButtonEnabled() override;

private:
    void FollowBoard();
};

}  // namespace casino::poker
