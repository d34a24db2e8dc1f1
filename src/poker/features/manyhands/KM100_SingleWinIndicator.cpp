#include "poker/features/manyhands/KM100_SingleWinIndicator.h"

#include "engine/core/Fields.h"
#include "foundation/CreditsText.h"
#include "poker/framework/guides/ResultName.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(KM100_SingleWinIndicator);

void KM100_SingleWinIndicator::Describe(engine::Fields& fields) {
    fields("resultName", ResultLabel)("resultWin", WinLabel);
}

void KM100_SingleWinIndicator::Show(HandResultType result, int amount) {
    Object().SetActive(true);
    const Paytable& paytable = *GameStateManagerBehaviour::GetActivePaytable();
    ShowResultName(*ResultLabel,
                   result == HandResultType::FourOfAKind_JV ? "Jorvask" : paytable.GetHandName(result));
    WinLabel->SetText(CreditsText(amount));
}

}  // namespace casino::poker
