#include "poker/framework/guides/HandGuidesInterfaceBehaviour.h"

#include "engine/core/Fields.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/guides/FlashingRow.h"
#include "poker/framework/guides/SplitSideCatBetHeader.h"

namespace casino::poker {

REGISTER_COMPONENT(HandGuidesInterfaceBehaviour);

void HandGuidesInterfaceBehaviour::Describe(engine::Fields& fields) {
    fields("updatesBetNumbers", bUpdateBetNumbers);
    fields("includeBonusInTopBetNumbers", includeBonusInTopBetNumbers);
    fields("useBonusPaytableAtBetMax", useBonusPaytableAtBetMax);
}

void HandGuidesInterfaceBehaviour::OnWake() {
    instance = *this;
    for (HandGuideBehaviour* guide : Object().GetAll<HandGuideBehaviour>())
        if (guide->Object().IsSwitchedOn()) HandGuides.emplace_back(guide);
}

void HandGuidesInterfaceBehaviour::OnEnable() {
    using Guides = HandGuidesInterfaceBehaviour;
    ListenTo<Message::UpdatePayTableWithoutBonus>(&Guides::UpdatePayTable);
    ListenTo<Message::UpdatePayTableInHandGuides>(&Guides::UpdatePayTableInHG);
    ListenTo<Message::UpdateBetNumbers>(&Guides::UpdateBetNumbers);
    ListenTo<Message::OnPaytableSet>(&Guides::OnPaytableSet);

    ListenTo<PublicMessage::DealEvaluationReceived>(&Guides::Flash);
    ListenTo<PublicMessage::FinalEvaluationReceived>(&Guides::Flash);
    ListenTo<PublicMessage::HideAllWinIndicators>(&Guides::StopFlashing);
}

void HandGuidesInterfaceBehaviour::OnPaytableSet(const Paytable& newPaytable) {
    paytable = newPaytable;
    Send<Message::AnnouncePayTable>();
}

void HandGuidesInterfaceBehaviour::UpdatePayTableInHG(const HandGuideBetInfo& newBets) {
    bets = newBets;
    UpdatePayTable_Standard();
}

void HandGuidesInterfaceBehaviour::UpdatePayTable_Standard() {
    if (!paytable) return;
    const bool usesBonusTable =
        useBonusPaytableAtBetMax && paytable->useBonusFamily && BettingSystem::instance->IsBonusBetActive();
    for (const auto& guide : HandGuides)
        guide->UpdatePaytable(bets, *paytable, usesBonusTable ? PaytableType::Bonus : PaytableType::Standard);
}

void HandGuidesInterfaceBehaviour::SetMultiplier(int multiplier) {
    for (const auto& guide : HandGuides) guide->SetMultiplier(multiplier);
    UpdatePayTable_Standard();
}

void HandGuidesInterfaceBehaviour::UpdateBetNumbers() {
    if (!MustUpdateBetNumbers()) return;
    const BettingSystem& model = *BettingSystem::instance;
    int top = -1, lower = 10;
    for (const HandBet& hand : model.GetBet().hands) {
        if (hand.coins > top) top = hand.coins + hand.bonus;
        if (hand.coins < lower) lower = hand.coins + hand.bonus;
    }
    if (!includeBonusInTopBetNumbers && top > model.MaximumBetPerHand) top = lower = model.MaximumBetPerHand;
    SetBetState(std::max(lower, 1), std::max(top, 1));
}

void HandGuidesInterfaceBehaviour::SetBetState(int lowerBet, int topBet) {
    for (SplitSideCatBetHeader* header : Object().GetAll<SplitSideCatBetHeader>())
        header->SetBet(lowerBet, topBet);
}

void HandGuidesInterfaceBehaviour::Flash(HandResultType result) {
    for (const auto& guide : HandGuides)
        if (auto* row = guide->Hand == result ? guide->Get<FlashingRow>() : nullptr) row->Flash();
}

void HandGuidesInterfaceBehaviour::StopFlashing() {
    for (const auto& guide : HandGuides)
        if (auto* row = guide->Get<FlashingRow>()) row->StopFlashing();
}

}  // namespace casino::poker
