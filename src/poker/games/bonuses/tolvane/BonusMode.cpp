#include "poker/games/bonuses/tolvane/BonusMode.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "engine/core/World.h"
#include "engine/ui/Input.h"
#include "foundation/CreditsText.h"
#include "foundation/DefaultAnswer.h"
#include "foundation/widgets/Transitions.h"
#include "poker/features/bonus/BonusManager.h"
#include "poker/features/bonus/FeatureWin.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "poker/games/bonuses/tolvane/BonusDeck.h"
#include "poker/games/bonuses/tolvane/TLVAudioManager.h"

namespace casino::poker {

REGISTER_COMPONENT(BonusMode);

namespace {

using PlaceLook = CardBackCredits::Look;

constexpr float skyFade = 0.2f;  // seconds

std::string_view GetAudioToPlay(Card::Value value) {
    if (value == Card::Value::Joker) return "tolvane-pick-joker";
    if (value == Card::Value::Ace) return "tolvane-pick-ace";
    return value <= Card::Value::Four ? "tolvane-pick-low" : "tolvane-pick";
}

}  // namespace

void BonusMode::Describe(engine::Fields& fields) {
    fields("stage", stage)("scenery", scenery)("board", board)("places", places);
    fields("banner", bonusInitiatedBanner)("welcomeScreen", bonusWelcomeScreen);
    fields("mainScreen", bonusMainScreen)("wonScreen", bonusWonScreen);
    fields("pickCardSprite", pickCardSprite)("shuffleDeal", shuffleDealButton);
    fields("welcomeNumber", welcomeNumber)("wonNumber", wonNumber);
    fields("picks", picks)("bonusWin", bonusWin)("bonusTotalWin", bonusTotalWin);
}

void BonusMode::OnWake() {
    if (std::ssize(places) != BonusDeck::size)
        throw engine::FieldError("the board needs a place for every card");
    instance = this;
}

void BonusMode::OnEnable() {
    Listen(DefaultAnswer::OnGoOn, &BonusMode::GoOnByDefault);
    Listen(shuffleDealButton->OnClick, &BonusMode::OnAnyPress);
    Listen(engine::TheInput().OnAnyPress, [this](engine::Vec2) { OnAnyPress(); });
    Listen(engine::TheInput().OnSpareKey, [this](const std::string&) { OnAnyPress(); });
    for (const auto& place : places) Listen(place->back->OnClick, [this, place] { CardBackClicked(*place); });
    OfferPicks(false);
}

engine::Routine BonusMode::Activate() {
    TLVAudioManager& sounds = *TLVAudioManager::instance;
    const int totalPicks = PicksLeft();
    if (totalPicks < 1) co_return endBonusMode();

    FadeIn(*stage, skyFade);
    sounds.PlayBonusInit();
    co_await ShowFor(bonusInitiatedBanner, 1.8f);

    welcomeNumber->SetText(std::to_string(totalPicks) + (totalPicks == 1 ? " PICK" : " PICKS"));
    sounds.PlayAudioLoop("tolvane-music");
    co_await ShowFor(bonusWelcomeScreen, 1.5f);

    FadeOut(*scenery, skyFade);
    FadeIn(*bonusMainScreen, skyFade);
    UpdateCounters(0);
    DealToPositions(false);
    co_await CountTenAndShuffle();
    co_await ShuffleAndDeal();
    co_await TakePicks();
    co_await NoMorePicks();
    co_await RollUpWinnings();
    co_await engine::Seconds(2 - skyFade);
    co_await FadeOut(*bonusMainScreen, skyFade);

    wonNumber->SetText(CreditsText(totalPickWin));
    sounds.PlayClip("tolvane-end");
    FadeIn(*scenery, skyFade);
    co_await ShowFor(bonusWonScreen, 2 - skyFade);
    endBonusMode();
    co_await FadeOut(*stage, skyFade);
}

engine::Routine BonusMode::ShowFor(engine::Ref<engine::SceneObject> screen, float seconds) {
    FadeIn(*screen, skyFade);
    co_await engine::Seconds(seconds - skyFade);
    co_await FadeOut(*screen, skyFade);
}

void BonusMode::DealToPositions(bool randomize) {
    const GameType gameMode = GameStateManagerBehaviour::GetActivePaytable()->GetGameType();
    std::vector<Card> deck = BonusDeck::Deck();
    if (randomize) engine::TheRandom().Shuffle(std::span(deck));
    for (size_t index = 0; index < places.size(); ++index) {
        places[index]->SetCard(deck[index], BonusDeck::GetCredits(deck[index].GetValue(), gameMode));
        places[index]->SetLook(randomize ? PlaceLook::Covered : PlaceLook::Shown);
    }
}

engine::Routine BonusMode::CountTenAndShuffle() {
    phase = Phase::WaitingForShuffle;
    shuffleDealButton->Object().SetActive(true);
    const double end = engine::TheWorld().Now() + 10;
    while (phase == Phase::WaitingForShuffle && engine::TheWorld().Now() < end) co_await engine::NextFrame();
    phase = Phase::Showing;
    shuffleDealButton->Object().SetActive(false);
}

engine::Routine BonusMode::ShuffleAndDeal() {
    constexpr float way = 0.8f, spread = 0.5f, stay = 1.4f;
    const TLVAudioManager& sounds = *TLVAudioManager::instance;
    const auto delayOf = [](size_t index) { return spread * static_cast<float>(index) / BonusDeck::size; };

    sounds.PlayClip("tolvane-gather");
    sounds.PlayClip("tolvane-shuffle");
    std::vector<engine::Vec2> cardPositions;
    for (const auto& place : places) {
        engine::SceneObject& object = place->Object();
        const float delay = spread - delayOf(cardPositions.size()) * 0.6f;
        cardPositions.push_back(object.at);
        place->TurnTo(PlaceLook::Covered);
        engine::MoveTo(object, (board->Size() - object.Size()) / 2, way)
            .Ease(engine::Ease::InOutCubic)
            .Delay(delay);
        engine::RotateTo(object, static_cast<float>(engine::TheDecorRandom().Range(-25, 26)), way)
            .Delay(delay);
    }
    co_await engine::Seconds(stay);

    sounds.PlayClip("tolvane-deal");
    for (size_t index = 0; index < places.size(); ++index) {
        engine::SceneObject& object = places[index]->Object();
        const float delay = spread - delayOf(index);
        engine::MoveTo(object, cardPositions[index], way).Ease(engine::Ease::OutCubic).Delay(delay);
        engine::RotateTo(object, 0, way).Ease(engine::Ease::OutCubic).Delay(delay);
    }
    co_await engine::Seconds(stay);
    DealToPositions(true);
}

engine::Routine BonusMode::TakePicks() {
    phase = Phase::Picking;
    OfferPicks(true);
    while (PicksLeft() > 0) co_await engine::NextFrame();
    OfferPicks(false);
    phase = Phase::Showing;
}

void BonusMode::OfferPicks(bool isOffered) {
    pickCardSprite->SetActive(isOffered);
    for (const auto& place : places) place->back->isReady = isOffered;
}

void BonusMode::CardBackClicked(CardBackCredits& place) {
    if (phase != Phase::Picking || PicksLeft() < 1 || place.GetLook() != PlaceLook::Covered) return;
    TLVAudioManager::instance->PlayClip(GetAudioToPlay(place.GetCard().GetValue()));
    place.TurnTo(PlaceLook::Picked);
    GameStateManagerBehaviour::Ledger().AddFeatureWin(place.GetCredits());
    totalPickWin += place.GetCredits();
    ++picksTaken;
    UpdateCounters(place.GetCredits());
    engine::Punch(bonusTotalWin->Object(), 0.2f, 0.3f);
}

void BonusMode::GoOnByDefault() {
    if (phase == Phase::WaitingForShuffle) OnAnyPress();
    if (phase != Phase::Picking) return;
    const auto covered =
        std::ranges::find(places, PlaceLook::Covered, [](const auto& place) { return place->GetLook(); });
    if (covered != places.end()) CardBackClicked(**covered);
}

int BonusMode::PicksLeft() const { return BonusManager::instance->GetTotalPicks() - picksTaken; }

void BonusMode::UpdateCounters(int lastPickWin) {
    picks->SetText(std::to_string(PicksLeft()));
    bonusWin->SetText(CreditsText(lastPickWin));
    bonusTotalWin->SetText(CreditsText(totalPickWin));
}

engine::Routine BonusMode::NoMorePicks() {
    // The last pick has the board to itself for a moment.
    co_await engine::Seconds(0.5);
    for (const auto& place : places)
        if (place->GetLook() == PlaceLook::Covered) place->TurnTo(PlaceLook::Missed);
    co_await engine::Seconds(0.5);
}

engine::Routine BonusMode::RollUpWinnings() {
    PlayScreenInterfaceBehaviour& screen = *PlayScreenInterfaceBehaviour::instance;
    TLVAudioManager& sounds = *TLVAudioManager::instance;

    phase = Phase::RollingUp;
    sounds.PlayAudioLoop("tolvane-roll-up");
    co_await screen.CountOn(PlayScreenInterfaceBehaviour::CountSound::None);
    sounds.PlayAudioLoop("");
    sounds.PlayClip("tolvane-roll-up-end");
    phase = Phase::Showing;
}

void BonusMode::OnAnyPress() {
    if (phase == Phase::WaitingForShuffle) phase = Phase::Showing;
    if (phase == Phase::RollingUp) Send<Message::JamRollup>();
}

void BonusMode::endBonusMode() {
    bonusAudioPlayed = bonusAudioRepeat = false;
    if (totalPickWin > 0) FeatureWin::instance->Show(totalPickWin);
    BonusManager::instance->ResetTotalPicks();
    picksTaken = totalPickWin = 0;
    Send<PublicMessage::RemoveBonusIndicator>();
}

}  // namespace casino::poker
