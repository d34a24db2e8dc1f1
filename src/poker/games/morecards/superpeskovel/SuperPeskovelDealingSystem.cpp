#include "poker/games/morecards/superpeskovel/SuperPeskovelDealingSystem.h"

#include "engine/core/Fields.h"
#include "poker/framework/dealing/EvalManagerBehaviour.h"
#include "poker/games/morecards/peskovel/PeskovelHand.h"

namespace casino::poker {

REGISTER_COMPONENT(SuperPeskovelDealingSystem);

void SuperPeskovelDealingSystem::Describe(engine::Fields& fields) {
    PeskovelDealingSystem::Describe(fields);
    fields("burn", burnController);
}

void SuperPeskovelDealingSystem::OnDealEnded(bool isTopAward) {
    if (!IsPeekOn()) return PeskovelDealingSystem::OnDealEnded(isTopAward);
    if (isTopAward) {
        AnimatePeekCard(GetNextCard());
        burnController->Burn();
        return PeskovelDealingSystem::OnDealEnded(true);
    }
    const Card card = GetNextCard();
    const std::optional<Placement> best = FindBestPlacement(card);
    if (best && PeskovelHand::IsTopAward(best->result)) return TopAwardDealtWithPeekCard(card, *best);

    PeskovelDealingSystem::OnDealEnded(false);
    TakeFromPacks(card);
    burnController->EnableBurnButton(best.has_value());
    if (best) GetHand(0).Need<PeskovelHandInterface>().ShowResultWithPeek(best->result);
}

auto SuperPeskovelDealingSystem::FindBestPlacement(const Card& card) const -> std::optional<Placement> {
    const Hand& hand = GetHand(0);
    std::optional<Placement> best;
    int bestPay = hand.PayFor(hand.GetResult());
    for (int slot = 0; slot < cardsInHand; ++slot) {
        std::array<int, cardsInHand> trial = hand.GetCodes();
        trial[slot] = card.ToEval();
        const HandResultType result = EvalManagerBehaviour::instance->FindResult(trial, hand.GetWildcards());
        if (const int pay = hand.PayFor(result); pay > bestPay) {
            best = {slot, result};
            bestPay = pay;
        }
    }
    return best;
}

void SuperPeskovelDealingSystem::TopAwardDealtWithPeekCard(const Card& card, Placement placement) {
    GetHand(0).DealSpecific(placement.slot, card, true, false, true);
    GetHand(0).SetResult(placement.result);
    SetRoyalFlushesDealt(true);
    HandIsUnbeatable();
    for (const auto& hand : Hands) ShowPeekIndicator(hand->HandIndex, placement.slot);
}

HoldWorth::Hold SuperPeskovelDealingSystem::ChooseHold(const HoldWorth& worth) {
    if (!peekCard || !burnController->BurnCard()) return PeskovelDealingSystem::ChooseHold(worth);
    const auto cards = GetHand(0).GetCodes();
    const HoldWorth::Choice burned = worth.Best(cards, {.card = peekCard->ToEval(), .isGone = true});
    const HoldWorth::Choice kept = worth.Best(cards, {.card = peekCard->ToEval()});
    if (burned.worth >= kept.worth) return burned.hold;
    burnController->OnBurnPressed();
    return kept.hold;
}

void SuperPeskovelDealingSystem::BeginDrawing() {
    if (peekCard && (burnController->BurnCard() || GetHand(0).AreAllCardsHeld())) {
        peekCard.reset();
        burnController->Burn();
    } else if (peekCard) {
        burnController->Keep();
    }
    PeskovelDealingSystem::BeginDrawing();
}

engine::Routine SuperPeskovelDealingSystem::DelayShowPeekCard() {
    burnController->Hide();
    AnimatePeekCard(GetNextCard());
    co_return;
}

void SuperPeskovelDealingSystem::ClearPack() {
    PeskovelDealingSystem::ClearPack();
    burnController->Hide();
}

}  // namespace casino::poker
