#include "poker/games/bonuses/hesparn/HesparnDealingSystem.h"

#include "foundation/Instance.h"
#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"
#include "poker/games/bonuses/hesparn/HesparnEvalManager.h"
#include "poker/games/bonuses/hesparn/HesparnHand.h"
#include "poker/games/bonuses/hesparn/HesparnManager.h"

namespace casino::poker {

REGISTER_COMPONENT(HesparnDealingSystem);

namespace {

constexpr std::string_view revealClip = "hesparn-reveal";

int FirstMagicSlot() { return HesparnManager::instance->FirstMagicSlot(); }
HesparnHand& AsHesparn(Hand& hand) { return dynamic_cast<HesparnHand&>(hand); }

}  // namespace

// The deal.

// The magic cards come without waiting, since the hat brings them into view later.
void HesparnDealingSystem::BeforeCard(const DealCardRequest& card) {
    if (card.Card >= FirstMagicSlot()) FinishDealingInstantly();
}

// No pack has a joker, so this one is made up, and never goes into one.
void HesparnDealingSystem::OnDealCard(const DealCardRequest& R) {
    if (R.Card < FirstMagicSlot()) return DealingSystem::OnDealCard(R);
    GetHand(R.Hand).SilentDeal(R.Card, {Card::Value::Joker, Card::Suit::Spades});
}

void HesparnDealingSystem::OnDealEnded(bool isTopAward) {
    if (FirstMagicSlot() == cardsInHand) return DealingSystem::OnDealEnded(isTopAward);
    Start(EndMagicDeal());
}

engine::Routine HesparnDealingSystem::EndMagicDeal() {
    co_await HesparnManager::instance->AnimateMagicCards();
    auto& evaluator = *Instance<HesparnEvalManager>();
    const HandResultType result = evaluator.WildResultOf(AsHesparn(GetHand(0)).GetMagicHand());
    if (evaluator.IsUnbeatable(result))
        co_await RevealRoyal(result);
    else
        DealingSystem::OnDealEnded(false);
}

engine::Routine HesparnDealingSystem::RevealRoyal(HandResultType result) {
    const MagicHand royal = Instance<HesparnEvalManager>()->Mapped(AsHesparn(GetHand(0)).GetMagicHand());
    SetRoyalFlushesDealt(true);
    for (int slot = 0; slot < FirstMagicSlot(); ++slot) GetHand(0).ToggleHold(slot);
    for (int slot = 0; slot < FirstMagicSlot(); ++slot) MatchOtherHands(slot, royal[slot]);
    co_await engine::Seconds(0.5);

    AudioManagerBehaviour::instance->PlayClip(revealClip);
    for (Hand* hand : GetAllHands()) {
        for (int slot = FirstMagicSlot(); slot < cardsInHand; ++slot) {
            hand->DealSpecific(slot, royal[slot], true, true, true);
            AsHesparn(*hand).Uncover(slot);
            co_await LetCoverTurn();
        }
        hand->TakeTopAward(result);
    }
    HandIsUnbeatable();
    for (int slot = FirstMagicSlot(); slot < cardsInHand; ++slot)
        GetHand(0).GetInterface().HideHeldIndicators(slot);
}

// The draw.

HoldWorth::Hold HesparnDealingSystem::ChooseHold(const HoldWorth& worth) {
    if (FirstMagicSlot() == cardsInHand) return DealingSystem::ChooseHold(worth);
    const HoldWorth::Hold magic = HoldWorth::holdAll & ~0u << FirstMagicSlot();
    // What is paid in the end are the cards that the magic ones become.
    const auto payOf = [&](HoldWorth::Cards cards) {
        const MagicHand real = Instance<HesparnEvalManager>()->Mapped(
            {Card(cards[0]), Card(cards[1]), Card(cards[2]), Card(cards[3]), Card(cards[4])});
        if (IsMagic(real.back())) return 0;
        std::array<int, cardsInHand> codes;
        std::ranges::transform(real, codes.begin(), [](const Card& card) { return card.ToEval(); });
        return GetHand(0).PayFor(worth.ResultOf(codes));
    };
    return HoldWorth::BestKeeping(magic, GetHand(0).GetCodes(), payOf).hold;
}

void HesparnDealingSystem::BeginDrawing() {
    dealMagicCardSoundPlayed = false;
    DealingSystem::BeginDrawing();
}

bool HesparnDealingSystem::MayStep() const {
    return DealingSystem::MayStep() && !(IsDrawing() && !IsInstant() && ResultSounds::IsResultPlaying());
}

void HesparnDealingSystem::OnDrawCard(const DealCardRequest& R) {
    if (R.Card < FirstMagicSlot()) return DealingSystem::OnDrawCard(R);
    HesparnHand& hand = AsHesparn(GetHand(R.Hand));
    if (R.Card == FirstMagicSlot()) mapped = Instance<HesparnEvalManager>()->Mapped(hand.GetMagicHand());

    // Where no card would make a win, the pack's next one comes.
    DealCardRequest silent{R.Hand, R.Card, true};
    if (const Card& card = mapped.value()[R.Card]; !IsMagic(card)) silent.SetSpecificCard(card);
    DealingSystem::OnDrawCard(silent);
    hand.Uncover(R.Card);
    if (IsInstant()) return;
    if (!std::exchange(dealMagicCardSoundPlayed, true)) AudioManagerBehaviour::instance->PlayClip(revealClip);
    LockWhile(*this, LetCoverTurn());
}

engine::Routine HesparnDealingSystem::LetCoverTurn() { co_await engine::Seconds(0.22); }

void HesparnDealingSystem::PlayWinSound(int iHandIndex, HandResultType Result) {
    ResultSounds::PlayResultOf(GetHand(iHandIndex), Result);
}

// The total.

void HesparnDealingSystem::TotalWinnings() {
    if (GetGameWinnings() == 0) Send<Message::SetWinLabel>(0);
    DealingSystem::TotalWinnings();
}

}  // namespace casino::poker
