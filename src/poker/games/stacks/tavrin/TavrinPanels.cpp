#include "poker/games/stacks/tavrin/TavrinPanels.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "foundation/CreditsText.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/stacks/tavrin/TavrinVerticalPayTable.h"

namespace casino::poker {

REGISTER_COMPONENT(TavrinSeePays);
REGISTER_COMPONENT(TavrinPickScreen);
REGISTER_COMPONENT(TavrinInfoBubble);

void TavrinSeePays::Describe(engine::Fields& fields) {
    SeePaysTable::Describe(fields);
    fields("verticalGrid", verticalGrid);
}

void TavrinSeePays::UpdateColumnDisplay() {
    SeePaysTable::UpdateColumnDisplay();
    std::vector<PayGrid::Row> rows;
    for (const TavrinVerticalWin& row : TavrinVerticalPayTable::Of(activePaytable->GetGameType()).Rows())
        rows.push_back({row.Hand, std::string(row.name), {CreditsText(row.Win)}});
    verticalGrid->Show({{"WIN"}}, rows, "VERTICAL HANDS");
}

void TavrinSeePays::ShowBet() {
    SeePaysTable::ShowBet();
    const int maximum = BettingSystem::instance->MaximumBetPerHand;
    verticalGrid->LightColumn(Bet > maximum ? 0 : -1);
    if (Bet > maximum) betLabel->SetText(fmt::format("Bet {} + {}", maximum, Bet - maximum));
}

void TavrinPickScreen::Describe(engine::Fields& fields) {
    UpdatedPickScreenInterfaceBehaviour::Describe(fields);
    fields("modeButton", modeButton)("modeLabel", modeLabel);
}

void TavrinPickScreen::OnEnable() {
    UpdatedPickScreenInterfaceBehaviour::OnEnable();
    Listen(modeButton->OnClick, [this] {
        SetDealMode(!isDealMode);
        ClearButtonClicked(true);
    });
}

void TavrinPickScreen::Open() {
    SetDealMode(true);
    UpdatedPickScreenInterfaceBehaviour::Open();
}

void TavrinPickScreen::SetDealMode(bool isOn) {
    isDealMode = isOn;
    modeLabel->SetText(isOn ? "DEAL" : "DRAW");
}

void TavrinPickScreen::PreDealCard(const DealCardRequest& R) {
    if (isDealMode) return UpdatedPickScreenInterfaceBehaviour::PreDealCard(R);
    Send<Message::DealCard>(R);
}

DealCardRequest TavrinPickScreen::OnDrawCard(DealCardRequest R) const {
    if (!isDealMode && R.Card == 0 && R.Hand < AmountPicked()) R.SetSpecificCard(SpecificCards[R.Hand]);
    return R;
}

void TavrinInfoBubble::Describe(engine::Fields& fields) {
    fields("bubble", bubble)("touchForInfo", touchForInfo);
}

void TavrinInfoBubble::OnEnable() {
    Listen(touchForInfo->OnClick, &TavrinInfoBubble::OpenBonusInfo);
    Listen(bubble->OnClick, &TavrinInfoBubble::CloseBonusInfo);
    ListenTo<PublicMessage::DealEvaluationsBegin>(&TavrinInfoBubble::CloseBonusInfo);
    ListenTo<PublicMessage::PeekDrawBegins>(&TavrinInfoBubble::CloseBonusInfo);
}

void TavrinInfoBubble::OpenBonusInfo() {
    constexpr double shownSeconds = 10;
    Show(true);
    closesAt = engine::TheWorld().Now() + shownSeconds;
}

void TavrinInfoBubble::Show(bool isOpen) {
    bubble->Object().SetActive(isOpen);
    touchForInfo->SetInteractable(!isOpen);
}

void TavrinInfoBubble::OnFrame() {
    if (engine::TheWorld().Now() >= closesAt) CloseBonusInfo();
}

}  // namespace casino::poker
