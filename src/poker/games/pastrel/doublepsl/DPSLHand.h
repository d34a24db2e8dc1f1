// A hand of Double Pastrel, which can ask whether its coming deal is a top award, and the evaluator that
// answers.
#pragma once

#include "poker/framework/dealing/EvalManagerBehaviour.h"
#include "poker/games/pastrel/pastrel/PSLHand.h"

namespace casino::poker {

class DPSLHand : public PSLHand {
public:
    // DPSLRFOnDeal comes before this returns.
    void CheckForRFOnDeal() const;
};

class DPSLEvalManager : public EvalManagerBehaviour {
protected:
    void OnEnable() override;

private:
    void PreCheckForRF(const EvaluationHand& coming);
};

}  // namespace casino::poker
