// A hand of Double Pastrel, which can ask ahead whether it will be dealt a top award, and the evaluator that
// answers it.
#pragma once

#include "poker/framework/dealing/EvalManagerBehaviour.h"
#include "poker/games/pastrel/pastrel/PSLHand.h"

namespace casino::poker {

class DPSLHand : public PSLHand {
public:
    // DPSLRFOnDeal is sent before this returns.
    void CheckForRFOnDeal() const;
};

class DPSLEvalManager : public EvalManagerBehaviour {
protected:
    void OnEnable() override;

private:
    void PreCheckForRF(const EvaluationHand& coming);
};

}  // namespace casino::poker
