// One of Pastrel's hundred hands, which can ask what its coming deal is, and the evaluator that answers.
#pragma once

#include "poker/features/manyhands/KM100_Hand.h"
#include "poker/framework/dealing/EvalManagerBehaviour.h"

namespace casino::poker {

class PSL100Hand : public KM100_Hand {
public:
    // PSL100PreDealHandResult is sent before this returns.
    void PreCheckDealCards() const;
};

class PSL100EvalManager : public EvalManagerBehaviour {
protected:
    void OnEnable() override;

private:
    void PreEvaluateDeal(const EvaluationHand& coming);
};

}  // namespace casino::poker
