// The view of a grid's middle row. It shows the bet on each line, and controls the outer rows' views.
#pragma once

#include "poker/framework/views/HandInterfaceBehaviour.h"

namespace casino::poker {

class LineHandInterfaceBehaviour : public HandInterfaceBehaviour {
public:
    using HandInterfaceBehaviour::SetCurrentBet;
    using HandInterfaceBehaviour::ShowFinalEvaluation;

    void SetCurrentBet(int iLine, int iBet) override;
    void Enable() override;
    void Disable() override;
    void HideAllCards() override;
    // A line has been paid: each game draws its lines in its own way.
    virtual void ShowFinalEvaluation(HandResultType /*result*/, int /*iLine*/) {}

protected:
    void Describe(engine::Fields& fields) override;
    void LightWinningCards(HandResultType result) override;

    std::vector<int> Bets;
    std::vector<engine::Ref<engine::Label>> BetLabels;
    std::vector<engine::Ref<HandInterfaceBehaviour>> DummyHands;
};

}  // namespace casino::poker
