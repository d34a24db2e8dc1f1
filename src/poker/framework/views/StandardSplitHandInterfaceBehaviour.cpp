#include "poker/framework/views/StandardSplitHandInterfaceBehaviour.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

REGISTER_COMPONENT(StandardSplitHandInterfaceBehaviour);

void StandardSplitHandInterfaceBehaviour::Describe(engine::Fields& fields) {
    HandInterfaceBehaviour::Describe(fields);
    fields("betIndicator", betIndicator)("betIndicatorText", betIndicatorText);
}

void StandardSplitHandInterfaceBehaviour::OnEnable() {
    HandInterfaceBehaviour::OnEnable();
    if (const auto* plate = handIndicatorObject ? handIndicatorObject->Get<engine::Picture>() : nullptr;
        plate && goldResult.empty())
        goldResult = plate->Name();
    Listen(On<Message::UpdatePayTableWithoutBonus>(), &StandardSplitHandInterfaceBehaviour::UpdatePayTable);
}

void StandardSplitHandInterfaceBehaviour::OnStart() {
    SetGold(true);
    SetCurrentBet(GetHandIndex() == 0 ? 1 : 0);
    StartBase();
}

void StandardSplitHandInterfaceBehaviour::SetGold(bool gold) {
    bGold = gold;
    const auto show = [](engine::Picture* picture, const std::string& name) {
        if (picture && !name.empty()) picture->SetName(name);
    };
    show(betIndicator.Get(), gold ? "poker/bet-gold" : "poker/bet-silver");
    if (handIndicatorObject)
        show(handIndicatorObject->Get<engine::Picture>(), gold ? goldResult : "poker/result-silver");
}

void StandardSplitHandInterfaceBehaviour::UpdatePayTable(const std::vector<int>& bets) {
    SetGold(bets.size() < 2 || Bet >= bets[1]);
}

void StandardSplitHandInterfaceBehaviour::SetCurrentBet(int iBet) {
    Send<PublicMessage::PerHandBetSet>({GetHandIndex(), iBet});
    if (betIndicator && iBet > Bet) engine::Punch(betIndicator->Object(), 0.25f, 0.2f);
    BaseSetCurrentBet(iBet);
    if (betIndicator) betIndicator->Object().effect.alpha = iBet > 0 ? 1 : 0.5f;
    if (betIndicatorText) betIndicatorText->SetText(std::to_string(iBet));
}

}  // namespace casino::poker
