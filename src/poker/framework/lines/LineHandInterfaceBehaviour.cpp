#include "poker/framework/lines/LineHandInterfaceBehaviour.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(LineHandInterfaceBehaviour);

void LineHandInterfaceBehaviour::Describe(engine::Fields& fields) {
    HandInterfaceBehaviour::Describe(fields);
    fields("BetLabels", BetLabels)("DummyHands", DummyHands);
}

void LineHandInterfaceBehaviour::SetCurrentBet(int iLine, int iBet) {
    if (iLine >= std::ssize(Bets)) Bets.resize(iLine + 1);
    Bets[iLine] = iBet;
    Enable();
}

void LineHandInterfaceBehaviour::Enable() {
    for (size_t line = 0; line < std::min(Bets.size(), BetLabels.size()); ++line)
        BetLabels[line]->SetText(std::to_string(Bets[line]));
    BaseEnable();
    for (const auto& row : DummyHands) row->Enable();
}

void LineHandInterfaceBehaviour::Disable() {
    BaseDisable();
    for (const auto& row : DummyHands) row->Disable();
}

void LineHandInterfaceBehaviour::HideAllCards() {
    HandInterfaceBehaviour::HideAllCards();
    for (const auto& row : DummyHands) row->HideAllCards();
}

void LineHandInterfaceBehaviour::LightWinningCards(HandResultType result) {
    // During the draw, the result can be that of any line, not only of this row.
    if (GameStateManagerBehaviour::GetState() != GameStateType::Drawing)
        HandInterfaceBehaviour::LightWinningCards(result);
}

}  // namespace casino::poker
