#include "poker/games/wheels/cindrel/CindrelHandInterface.h"

#include "engine/core/Fields.h"
#include "foundation/Instance.h"
#include "poker/games/wheels/cindrel/CindrelDealingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(CindrelHandInterface);

void CindrelHandInterface::Describe(engine::Fields& fields) {
    StandardSplitHandInterfaceBehaviour::Describe(fields);
    fields("spinSign", spinSign)("bonusResult", bonusResult);
}

bool CindrelHandInterface::EarnsSpin(HandResultType result) const {
    return Instance<CindrelDealingSystem>()->EarnsSpin(GetHandIndex(), result);
}

void CindrelHandInterface::ShowStandardEvaluation(HandResultType result) {
    StandardSplitHandInterfaceBehaviour::ShowStandardEvaluation(result);
    SetGold(bGold);
    if (!bonusResult.empty() && EarnsSpin(result))
        handIndicatorObject->Need<engine::Picture>().SetName(bonusResult);
}

void CindrelHandInterface::ShowFinalEvaluation(HandResultType result) {
    StandardSplitHandInterfaceBehaviour::ShowFinalEvaluation(result);
    if (EarnsSpin(result)) replaceSpinText("spin");
}

void CindrelHandInterface::ShowSpinButton(bool isShown) {
    if (spinSign) spinSign->SetActive(isShown);
}

void CindrelHandInterface::replaceSpinText(const std::string& text) {
    SetWinningIndicator(GetHand().PayFor(GetHand().GetResult()));
    if (!text.empty()) winIndicatorLabel->SetText(winIndicatorLabel->Text() + " + " + text);
}

}  // namespace casino::poker
