// Hesparn's evaluator. It reads a hand with its magic cards wild, and says which real cards they become.
#pragma once

#include "poker/framework/dealing/EvalManagerBehaviour.h"
#include "poker/games/bonuses/hesparn/MagicMapper.h"

namespace casino::poker {

class HesparnEvalManager : public EvalManagerBehaviour {
public:
    // The result on the active pay table, with the magic cards wild.
    HandResultType WildResultOf(const MagicHand& hand);
    MagicHand Mapped(const MagicHand& hand);

protected:
    void CreateEvaluationTables() override;
    // A hand shows no result while it has covered cards.
    void Evaluate(const EvaluationHand& H) override;
};

}  // namespace casino::poker
