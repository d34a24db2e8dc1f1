#include "poker/games/pastrel/doublepsl/DPSLHand.h"

#include "poker/features/cards/ComingDeal.h"

namespace casino::poker {

REGISTER_COMPONENT(DPSLHand);
REGISTER_COMPONENT(DPSLEvalManager);

void DPSLHand::CheckForRFOnDeal() const { Send<PublicMessage::DPSLRFPreCheck>(ComingDeal(*this)); }

void DPSLEvalManager::OnEnable() {
    EvalManagerBehaviour::OnEnable();
    ListenTo<PublicMessage::DPSLRFPreCheck>(&DPSLEvalManager::PreCheckForRF);
}

void DPSLEvalManager::PreCheckForRF(const EvaluationHand& coming) {
    Send<PublicMessage::DPSLRFOnDeal>(IsUnbeatable(FindResult(coming.Cards, coming.Wildcards)));
}

}  // namespace casino::poker
