#include "poker/framework/views/StandardNoSplitHandInterfaceBehaviour.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

REGISTER_COMPONENT(StandardNoSplitHandInterfaceBehaviour);

void StandardNoSplitHandInterfaceBehaviour::Describe(engine::Fields& fields) {
    HandInterfaceBehaviour::Describe(fields);
    fields("betIndicator", betIndicator)("betIndicatorText", betIndicatorText);
}

void StandardNoSplitHandInterfaceBehaviour::Enable() {
    BaseEnable();
    if (betIndicator) betIndicator->style.tint = engine::white;
    if (betIndicatorText)
        betIndicatorText->SetText(std::to_string(BettingSystem::instance->GetCurrentBet(GetHandIndex())));
}

void StandardNoSplitHandInterfaceBehaviour::Disable() {
    BaseDisable();
    if (betIndicator) betIndicator->style.tint = {154, 154, 154};
}

void StandardNoSplitHandInterfaceBehaviour::SetCurrentBet(int iBet) {
    Send<PublicMessage::AllHandsBetSet>(iBet);
    BaseSetCurrentBet(iBet);
    if (betIndicatorText) betIndicatorText->SetText(std::to_string(iBet));
}

}  // namespace casino::poker
