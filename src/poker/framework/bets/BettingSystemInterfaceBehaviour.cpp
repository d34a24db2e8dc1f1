#include "poker/framework/bets/BettingSystemInterfaceBehaviour.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/Instance.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

void BettingSystemInterfaceBehaviour::Describe(engine::Fields& fields) {
    auto& [betOne, betAllHands, betMax, selectHands, selectLines, betFive, selectTenHands] = buttons;
    fields("betOne", betOne)("betAllHands", betAllHands)("betMax", betMax);
    fields("selectHands", selectHands)("selectLines", selectLines);
    fields("betFive", betFive)("selectTenHands", selectTenHands);
    fields("betNumber", betPerHandLabel)("handsNumber", selectHandsLabel)("linesNumber", selectLinesLabel);
}

void BettingSystemInterfaceBehaviour::OnWake() {
    TakeRole(instance, *this);
    for (const auto& button : buttons) controls.Add(button);
}

void BettingSystemInterfaceBehaviour::OnEnable() {
    for (const BetButton kind : betButtons)
        if (const auto& button = buttons[static_cast<size_t>(kind)])
            Listen(button->OnClick, [this, kind] {
                if (IsConnected()) BettingSystem::instance->Press(kind);
            });
    Listen(BettingSystem::onBetChanged, &BettingSystemInterfaceBehaviour::ShowBet);
    ListenTo<Message::TestBetButtons>(&BettingSystemInterfaceBehaviour::OnTestBetButtons);
    ListenTo<Message::ActivateAllBetButtons>(&BettingSystemInterfaceBehaviour::ActivateAllBetButtons);
    ListenTo<Message::PauseMainScreen>(&BettingSystemInterfaceBehaviour::Pause);
    ListenTo<Message::UnpauseMainScreen>(&BettingSystemInterfaceBehaviour::Resume);
}

bool BettingSystemInterfaceBehaviour::IsConnected() const {
    return Serves(BettingSystem::instance->GetBetSystemType());
}

bool BettingSystemInterfaceBehaviour::TestBetButtons() {
    if (GameStateManagerBehaviour::GetState() != GameStateType::WaitingForDeal) return false;
    const int credits = GameStateManagerBehaviour::GetCash();
    if (IsConnected())
        for (const BetButton kind : betButtons)
            SetUsable(buttons[static_cast<size_t>(kind)], IsUsable(kind, credits));
    Send<Message::CreditsAreZero>(IsConnected() && credits < 1);

    const bool canDeal = credits >= BettingSystem::instance->GetTotalBet();
    if (canDeal)
        Send<Message::SetDealButtonEnabled>();
    else
        Send<Message::SetDealButtonDisabled>();
    return canDeal;
}

bool BettingSystemInterfaceBehaviour::IsUsable(BetButton button, int credits) const {
    const BettingSystem& model = *BettingSystem::instance;
    if (button == BetButton::BetMax) return credits >= model.GetMaximumTotalBet();
    if (button == BetButton::BetFive)
        return credits >= model.MaximumBetPerHand * model.GetNumberOfHandsAvailable();
    return credits >=
           (button == BetButton::BetAllHands ? model.GetNumberOfHandsAvailable() : model.LowestBet().Total());
}

void BettingSystemInterfaceBehaviour::ShowBet() {
    const BettingSystem& model = *BettingSystem::instance;
    if (betPerHandLabel) betPerHandLabel->SetText(std::to_string(model.GetBet().hands.at(0).Total()));
    if (selectHandsLabel) selectHandsLabel->SetText(std::to_string(model.GetHandsBet()));
    if (selectLinesLabel) selectLinesLabel->SetText(std::to_string(model.GetLinesBet()));
}

}  // namespace casino::poker
