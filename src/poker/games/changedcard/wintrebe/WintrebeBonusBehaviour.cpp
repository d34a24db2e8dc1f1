#include "poker/games/changedcard/wintrebe/WintrebeBonusBehaviour.h"

#include "engine/core/Fields.h"
#include "poker/features/cards/ExchangeCard.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/guides/HandGuidesInterfaceBehaviour.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(WintrebeBonusBehaviour);

namespace {

constexpr int fifthSlot = cardsInHand - 1;

CardPicture& FifthCardOf(int hand) {
    return DealingSystem::instance->GetHand(hand).GetInterface().GetCardSprite(fifthSlot);
}

bool IsDrawDue() { return GameStateManagerBehaviour::GetState() == GameStateType::WaitingForDraw; }

}  // namespace

void WintrebeBonusBehaviour::Describe(engine::Fields& fields) {
    fields("waiting", waiting)("choosing", choosing)("mist", mist)("flyingCard", flyingCard);
    fields("vision", vision)("prevCardButton", prevCardButton)("nextCardButton", nextCardButton);
}

void WintrebeBonusBehaviour::OnStart() {
    for (const auto& hand : DealingSystem::instance->Hands) {
        engine::SceneObject& mark = hand->Object().Need("Mark");
        mark.SetParent(&FifthCardOf(hand->HandIndex).Object());
        handNotifications.emplace_back(mark);
    }
}

void WintrebeBonusBehaviour::OnEnable() {
    Listen(prevCardButton->OnClick, [this] { SetWintrebe(-1); });
    Listen(nextCardButton->OnClick, [this] { SetWintrebe(1); });
    Listen(On<Message::HideWinnings>(), [this](auto) { ShowMarks(false); });
    Listen(On<Message::TotalWinnings>(), [this](auto) { SetChoosing(false); });
    Listen(On<Message::DrawBegins>(), [this](auto) {
        if (DealingSystem::instance->GetHand(0).CanDraw(fifthSlot)) ShowMarks(false);
    });
}

void WintrebeBonusBehaviour::OnLateFrame() {
    for (int hand = 0; hand < std::ssize(handNotifications); ++hand)
        if (handNotifications[hand]->IsSwitchedOn())
            handNotifications[hand]->Need("Veil").SetActive(!FifthCardOf(hand).IsFaceUp());
    if (!BonusActive()) return;
    prevCardButton->SetInteractable(IsDrawDue());
    nextCardButton->SetInteractable(IsDrawDue());
    const CardPicture& fifth = FifthCardOf(0);
    const bool isChoice = fifth.IsFaceUp() && handNotifications.front()->IsSwitchedOn();
    vision->Object().SetActive(isChoice);
    if (isChoice && vision->Name() != fifth.Name()) vision->SetName(fifth.Name());
}

void WintrebeBonusBehaviour::SetChoosing(bool isOn) {
    waiting->SetActive(!isOn);
    choosing->SetActive(isOn);
    vision->Object().SetActive(false);
    if (!isOn && mist->alpha > 0) engine::FadeTo(*mist, 0, 0.5f);
}

void WintrebeBonusBehaviour::ShowMarks(bool areShown) {
    for (const auto& mark : handNotifications) {
        mark->SetActive(areShown);
        if (areShown) engine::Punch(*mark, 0.15f, 0.35f);
    }
}

engine::Routine WintrebeBonusBehaviour::TriggerBonus() {
    using engine::Ease;
    constexpr float rising = 0.8f, flight = 0.55f;
    AudioManagerBehaviour::instance->PlayClip("wintrebe-reveal");
    engine::FadeTo(*mist, 1, rising / 2);
    engine::RotateBy(*mist, 720, rising + flight + 0.5f).Ease(Ease::InOutSine);

    flyingCard->SetWorldPosition(mist->WorldPosition());
    flyingCard->scale = {0.1f, 0.1f};
    flyingCard->rotation = 0;
    flyingCard->SetActive(true);
    co_await engine::ScaleTo(*flyingCard, 1, rising).Ease(Ease::OutBack);
    engine::RotateBy(*flyingCard, -360, flight).Ease(Ease::InOutCubic);
    co_await engine::MoveWorldTo(*flyingCard, FifthCardOf(0).Object().WorldPosition(), flight)
        .Ease(Ease::InOutCubic);
    flyingCard->SetActive(false);

    ShowMarks(true);
    co_await engine::Seconds(0.3f);
    SetChoosing(true);
}

void WintrebeBonusBehaviour::SetWintrebe(int step) {
    if (!BonusActive() || !IsDrawDue()) return;
    const Hand& main = DealingSystem::instance->GetHand(0);
    const auto cards = main.GetCodes();
    int card = cards[fifthSlot];
    do card = (card + step + cardsInPack) % cardsInPack;
    while (std::ranges::find(cards, card) != cards.end());

    ExchangeCard(fifthSlot, Card(card));
    // The cards that were stepped over can be drawn like any other.
    for (const auto& hand : DealingSystem::instance->Hands) hand->GetActivePack().Shuffle();
    ShowExchangedResult();
    HandGuidesInterfaceBehaviour::instance->StopFlashing();
    HandGuidesInterfaceBehaviour::instance->Flash(main.GetResult());
    engine::Punch(vision->Object(), 0.1f, 0.2f);
}

}  // namespace casino::poker
