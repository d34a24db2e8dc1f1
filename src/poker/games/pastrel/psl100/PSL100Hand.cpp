#include "poker/games/pastrel/psl100/PSL100Hand.h"

#include "poker/features/cards/ComingDeal.h"

namespace casino::poker {

REGISTER_COMPONENT(PSL100Hand);
REGISTER_COMPONENT(PSL100EvalManager);

void PSL100Hand::PreCheckDealCards() const { Send<PublicMessage::PSL100PreEvaluateDeal>(ComingDeal(*this)); }

void PSL100EvalManager::OnEnable() {
    EvalManagerBehaviour::OnEnable();
    ListenTo<PublicMessage::PSL100PreEvaluateDeal>(&PSL100EvalManager::PreEvaluateDeal);
}

void PSL100EvalManager::PreEvaluateDeal(const EvaluationHand& coming) {
    Send<PublicMessage::PSL100PreDealHandResult>(FindResult(coming.Cards, coming.Wildcards));
}

}  // namespace casino::poker
