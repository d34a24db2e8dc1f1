#include "poker/framework/views/SingleHandWinIndicator.h"

#include "engine/core/Fields.h"
#include "poker/cards/HandResults.h"
#include "poker/framework/guides/ResultName.h"
#include "poker/framework/views/JokerGame.h"

namespace casino::poker {

REGISTER_COMPONENT(SingleHandWinIndicator);

void SingleHandWinIndicator::Describe(engine::Fields& fields) { fields("banner", banner)("label", label); }

void SingleHandWinIndicator::OnEnable() {
    ListenTo<PublicMessage::FinalEvaluationReceived>(&SingleHandWinIndicator::ShowWinIndicator);
    ListenTo<PublicMessage::HideWinIndicators>(&SingleHandWinIndicator::HideWinIndicator);
}

void SingleHandWinIndicator::ShowWinIndicator(HandResultType result) {
    if (result == HandResultType::Nothing) return;
    ShowResultName(*label, GetHandName(result, IsJokerGame()));
    banner->SetActive(true);
}

}  // namespace casino::poker
