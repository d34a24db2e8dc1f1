#include "poker/games/bonuses/mendrix/MendrixPanel.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "foundation/CreditsText.h"
#include "foundation/widgets/Blinker.h"
#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"
#include "poker/games/bonuses/mendrix/MendrixRules.h"

namespace casino::poker {

class MendrixHand : public ExtraHand {
    int PayFor(HandResultType result) const override {
        return MendrixBonusPay(*GameStateManagerBehaviour::GetActivePaytable(), result);
    }
    // Unlike the main hands' wins, its own are heard at the fastest speed too.
    void PlayResultSound(HandResultType result) override { ResultSounds::PlayWinSoundFromResult(result); }
};

REGISTER_COMPONENT(MendrixHand);
REGISTER_COMPONENT(MendrixPanel);

bool IsAnyRoyalFlush(HandResultType result) {
    using enum HandResultType;
    return result == RoyalFlush || result == RoyalFlush_NoWild || result == RoyalFlush_Wild;
}

void MendrixPanel::Describe(engine::Fields& fields) {
    ExtraHands::Describe(fields);
    fields("signs", signs)("winLabel", winLabel)("enlargedAt", enlargedAt)("moveClip", moveClip);
}

void MendrixPanel::OnStart() {
    ExtraHands::OnStart();
    restingAt = Object().at;
    restingScale = Object().scale;
    Listen(OnResult, [this](ExtraHand& hand) { ShowResult(hand); });
}

void MendrixPanel::Begin(Card::Suit chosen) {
    suit = chosen;
    const Hand& dealt = DealingSystem::instance->GetHand(0);
    PutInPlay(Size(), dealt.GetStake());
    for (int slot = 0; slot < cardsInHand; ++slot)
        if (IsRoyalOf(suit, *dealt.GetCard(slot))) Keep(slot, *dealt.GetCard(slot));
    CopyMainHand();
    signs->SetActive(false);
}

void MendrixPanel::End() {
    TakeOutOfPlay();
    for (int place = 0; place < Size(); ++place) At(place).Need<Blinker>().Stop();
    winLabel->SetText("");
    signs->SetActive(true);
}

int MendrixPanel::CarryOverFrom(const MendrixPanel& first) const {
    int carried = 0;
    for (int place = 0; place < Size(); ++place)
        for (int slot = 0; slot < cardsInHand; ++slot) {
            const Card& card = *first.At(place).GetCard(slot);
            if (!IsRoyalOf(suit, card) || card.IsHeld()) continue;
            At(place).MatchCard(slot, card, true);
            engine::Punch(At(place).GetInterface().GetCardSprite(slot).Object(), 0.35f, 0.6f);
            ++carried;
        }
    return carried;
}

int MendrixPanel::MostRoyalsHeld() const {
    int most = 0;
    for (const ExtraHand* hand : InPlay()) most = std::max(most, hand->CountHeld());
    return most;
}

bool MendrixPanel::HasRoyalFlush() const {
    return std::ranges::any_of(InPlay(),
                               [](const ExtraHand* hand) { return IsAnyRoyalFlush(hand->GetResult()); });
}

// Only a losing hand is greyed, and never the cards that it hunts with.
void MendrixPanel::ShowResult(const ExtraHand& hand) const {
    const bool hasWon = hand.GetResult() != HandResultType::Nothing;
    for (int slot = 0; slot < cardsInHand; ++slot) {
        CardPicture& card = hand.GetInterface().GetCardSprite(slot);
        if (card.GetLight() == CardPicture::Light::Dimmed && (hasWon || IsRoyalOf(suit, *hand.GetCard(slot))))
            card.SetLight(CardPicture::Light::Plain);
    }
    if (!hasWon) return;
    const bool isNatural =
        IsAnyRoyalFlush(hand.GetResult()) && hand.GetResult() != HandResultType::RoyalFlush_Wild;
    hand.Object().Need("Gold").SetActive(isNatural);
    winLabel->SetText("WIN " + CreditsText(GetWinnings()));
}

void MendrixPanel::FlashWins() const {
    for (ExtraHand* hand : InPlay())
        if (hand->GetWinnings() > 0) hand->Need<Blinker>().Blink();
}

engine::Routine MendrixPanel::Enlarge(bool grows) {
    constexpr float seconds = 0.8f;
    isEnlarged = grows;
    Object().SetIndex(-1);
    AudioManagerBehaviour::instance->PlayClip(moveClip);
    engine::ScaleTo(Object(), grows ? engine::Vec2{1, 1} : restingScale, seconds)
        .Ease(engine::Ease::OutCubic);
    co_await engine::MoveTo(Object(), grows ? enlargedAt : restingAt, seconds).Ease(engine::Ease::OutCubic);
}

}  // namespace casino::poker
