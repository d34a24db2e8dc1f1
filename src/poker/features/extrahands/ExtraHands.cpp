#include "poker/features/extrahands/ExtraHands.h"

#include <numeric>

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "poker/framework/dealing/DealingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(ExtraHands);

void ExtraHands::Describe(engine::Fields& fields) {
    fields("hands", hands)("paytable", paytable)("followsHolds", manner.followsHolds);
    fields("batch", manner.batch)("keepsPace", manner.keepsPace);
    fields("idleAlpha", manner.idleAlpha)("faces", manner.faces)("firstFaces", firstFaces);
}

// PutInPlay calls this too, since a set on a hidden panel has not started.
void ExtraHands::JoinDealer() {
    if (std::exchange(hasJoined, true)) return;
    for (const auto& hand : hands) {
        hand->manner = manner;
        DealingSystem::instance->AddExtraHand(*hand);
        hand->TakeOutOfPlay();
        hand->OnResult.Add(this, [this, hand](HandResultType) { OnResult.Raise(*hand); });
    }
    if (!firstFaces.empty()) At(0).manner.faces = firstFaces;
}

void ExtraHands::PutInPlay(int count, int stake) {
    std::vector<int> places(static_cast<size_t>(count));
    std::iota(places.begin(), places.end(), 0);
    PutInPlay(places, stake);
}

void ExtraHands::PutInPlay(std::span<const int> places, int stake) {
    JoinDealer();
    TakeOutOfPlay();
    for (const int place : places) At(place).PutInPlay(stake, paytable.Get());
}

void ExtraHands::TakeOutOfPlay() {
    for (ExtraHand* hand : InPlay()) hand->TakeOutOfPlay();
}

std::vector<ExtraHand*> ExtraHands::InPlay() const {
    std::vector<ExtraHand*> playing;
    for (const auto& hand : hands)
        if (hand->IsInPlay()) playing.push_back(hand.Get());
    return playing;
}

int ExtraHands::GetWinnings() const {
    int64_t total = 0;
    for (const ExtraHand* hand : InPlay()) total += hand->GetWinnings();
    return engine::ToMoney(total);
}

void ExtraHands::Keep(int slot, const Card& card) const {
    for (ExtraHand* hand : InPlay()) hand->MatchCard(slot, card, true);
}

void ExtraHands::CopyMainHand() const {
    const Hand& mainHand = DealingSystem::instance->GetHand(0);
    for (ExtraHand* hand : InPlay())
        for (int slot = 0; slot < cardsInHand; ++slot) {
            const Card* card = mainHand.GetCard(slot);
            if (!card || !hand->CanDraw(slot)) continue;
            hand->SilentDeal(slot, *card);
            if (manner.followsHolds && card->IsHeld()) hand->ShowCard(slot);
        }
}

}  // namespace casino::poker
