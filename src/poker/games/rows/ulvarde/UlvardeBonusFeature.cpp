#include "poker/games/rows/ulvarde/UlvardeBonusFeature.h"

#include <fmt/format.h>

#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "engine/core/Tween.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/games/rows/ulvarde/UlvardeRules.h"

namespace casino::poker {

REGISTER_COMPONENT(UlvardeBonusFeature);

namespace {

constexpr float flight = 0.5f, betweenCards = 0.1f;  // seconds

void PlayShowClip(std::string_view clip) { AudioManagerBehaviour::instance->PlayClip(clip); }

}  // namespace

void UlvardeBonusFeature::Describe(engine::Fields& fields) {
    fields("bonusCards", bonusCards)("places", places)("source", source)("deck", deck);
    fields("backdrop", backdrop)("notice", notice)("press", press);
}

void UlvardeBonusFeature::OnEnable() {
    Listen(GameStateController::instance->OnChange, &UlvardeBonusFeature::OnStateChange);
}

void UlvardeBonusFeature::OnStateChange(GameStateType next) {
    if (next != GameStateType::WaitingForDraw || !BettingSystem::instance->EveryHandHasBonus()) return;
    DealingSystem& dealer = *DealingSystem::instance;
    const GameType type = GameStateManagerBehaviour::GetActivePaytable()->GetGameType();
    const std::optional<BonusCards> copies = BonusCardsFor(dealer.GetHand(0).GetCodes(), type);
    if (!copies) return;

    Card card = copies->card;
    if (copies->isOfAnySuit)
        card = {card.GetValue(), static_cast<Card::Suit>(engine::TheRandom().Range(0, 4))};
    dealer.AddToPacks(card, copies->count);
    show = Start(ShowBonusCards(card, copies->count));
}

void UlvardeBonusFeature::SendTo(CardPicture& copy, const engine::SceneObject& place, engine::Vec2 shift) {
    engine::MoveTo(copy.Object(), place.at + shift, flight).Ease(engine::Ease::InOutCubic);
    engine::ScaleTo(copy.Object(), place.scale, flight).Ease(engine::Ease::InOutCubic);
    engine::RotateTo(copy.Object(), place.rotation, flight);
}

engine::Routine UlvardeBonusFeature::ShowBonusCards(Card card, int count) {
    DealingSystem& dealer = *DealingSystem::instance;
    GameStateController::instance->Lock(*this);
    dealer.drawButtonLocks.Take(*this);
    const auto copies = std::span(bonusCards).first(static_cast<size_t>(count));

    PlayShowClip("ulvarde-spread");
    press->Play("Print");
    notice->SetText(fmt::format("{} EXTRA CARDS GO INTO EVERY PACK", count));
    backdrop->alpha = 0;
    backdrop->SetActive(true);
    engine::FadeTo(*backdrop, 1, 0.3f);
    // If there are fewer copies than places, they are centred.
    const engine::Vec2 shift = (places.back()->at - places[copies.size() - 1]->at) / 2;
    for (size_t index = 0; index < copies.size(); ++index) {
        engine::SceneObject& object = copies[index]->Object();
        object.at = source->at;
        object.scale = source->scale;
        object.rotation = source->rotation;
        object.SetActive(true);
        SendTo(*copies[index], *places[index], {shift.x, 0});
        co_await engine::Seconds(betweenCards);
    }

    co_await engine::Seconds(1);
    for (const auto& copy : copies) {
        PlayShowClip("ulvarde-deal");
        copy->SetCard(card, dealer.GetFrontSprite(card, 0));
        co_await engine::Seconds(betweenCards);
    }

    co_await engine::Seconds(0.5f);
    for (const auto& copy : copies) {
        PlayShowClip("ulvarde-flip");
        copy->SetFaceUp(false);
        co_await engine::Seconds(betweenCards);
    }

    co_await engine::Seconds(0.5f);
    PlayShowClip("ulvarde-return");
    for (const auto& copy : copies) {
        SendTo(*copy, *deck);
        co_await engine::Seconds(betweenCards);
    }
    engine::FadeTo(*backdrop, 0, 0.3f);
    dealer.drawButtonLocks.Release(*this);
    GameStateController::instance->Unlock(*this);

    co_await engine::Seconds(flight);
    backdrop->SetActive(false);
    for (const auto& copy : copies) copy->Object().SetActive(false);
}

}  // namespace casino::poker
