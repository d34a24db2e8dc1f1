#include "poker/games/morecards/norvell/NRVDealingSystem.h"

#include "engine/core/Fields.h"
#include "poker/features/sixcards/SixCardPays.h"
#include "poker/framework/dealing/DealingSystemInterfaceBehaviour.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/morecards/norvell/NRVHand.h"

namespace casino::poker {

REGISTER_COMPONENT(NRVDealingSystem);

void NRVDealingSystem::Describe(engine::Fields& fields) {
    SixCardDealingSystem::Describe(fields);
    fields("ringingStrings", ringingStrings)("soundHole", soundHole)("flyingCard", flyingCard);
    fields("sixthStringClip", sixthStringClip);
}

void NRVDealingSystem::BeginDealing() {
    if (const std::optional<Card> forced = gaffCardSix.Get(); forced && IsBonusOn())
        GetHand(0).GetActivePack().SetAside(*forced);
    SixCardDealingSystem::BeginDealing();
}

HoldWorth::Hold NRVDealingSystem::ChooseHold(const HoldWorth& worth) {
    if (!IsBonusOn()) return SixCardDealingSystem::ChooseHold(worth);
    SixCardPays pays;
    HoldWorth ofSix = worth;
    ofSix.SetPays([&](HandResultType, std::span<const int> six) { return pays.Of(six.data()); }, 6);
    return ofSix.Best(GetHand(0).GetCodes()).hold;
}

void NRVDealingSystem::OnDealEnded(bool isTopAward) {
    if (!isTopAward || !IsBonusOn()) return SixCardDealingSystem::OnDealEnded(isTopAward);
    for (int slot = 0; slot < cardsInHand; ++slot) {
        Card& card = *GetHand(0).GetCard(slot);
        card.Hold();
        MatchOtherHands(slot, card);
    }
    Interface().ShowAllHeldIndicators();
    GameStateManagerBehaviour::SetState(GameStateType::Drawing);
}

void NRVDealingSystem::AfterCard(const DealCardRequest& card) {
    if (!IsBonusOn()) return;
    if (!IsInstant()) Pluck(card.Card);
    if (IsDrawing() && card.Card == cardsInHand - 1) LockWhile(*this, BringSixthCard(card.Hand));
}

void NRVDealingSystem::Pluck(int string) {
    engine::SceneObject& ringing = *ringingStrings.at(string);
    ringing.alpha = 1;
    engine::FadeTo(ringing, 0, 0.6f);
}

engine::Routine NRVDealingSystem::BringSixthCard(int handIndex) {
    NRVHand& hand = GetHand(handIndex).Need<NRVHand>();
    const std::optional<Card> forced = handIndex == 0 ? gaffCardSix.Take() : std::nullopt;
    if (!IsInstant()) {
        const Card card = forced.value_or(hand.GetActivePack().Peek(1).front());
        engine::SceneObject& place = hand.Need<SixCardHandView>().GetExtraSprite().Object();
        Pluck(Reading::extraSlot);
        AudioManagerBehaviour::instance->PlayClip(sixthStringClip);
        flyingCard->SetCard(card, GetFrontSprite(card, handIndex));
        co_await flyingCard->Fly(*soundHole, place, 0.2f + GetTimePerCard());
        engine::Punch(place, 0.1f, 0.2f);
    }
    hand.DealSixthCard(forced, IsInstant());
}

}  // namespace casino::poker
