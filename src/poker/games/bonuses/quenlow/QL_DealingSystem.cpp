#include "poker/games/bonuses/quenlow/QL_DealingSystem.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"
#include "poker/games/bonuses/quenlow/QL_Bets.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

REGISTER_COMPONENT(QL_DealingSystem);
REGISTER_COMPONENT(QL_PlayScreen);

void QL_DealingSystem::Describe(engine::Fields& fields) {
    DealingSystem::Describe(fields);
    fields("miniHands", miniHands)("acePays", acePays)("deucePays", deucePays)("banner", banner);
    fields("triggerClip", triggerClip)("copyClip", copyClip)("waitTime", waitTime);
}

void QL_DealingSystem::OnEnable() {
    DealingSystem::OnEnable();
    Listen(BettingSystem::onBetChanged, &QL_DealingSystem::ShowOpenHands);
}

const Paytable& QL_DealingSystem::GetBonusPaytable(GameType type) const {
    return AreDeucesWild(type) ? *deucePays : *acePays;
}

std::vector<int> QL_DealingSystem::OpenPlaces() const {
    const int rowLength = miniHands->Size() / 2, open = 2 * QL_BettingSystem::LevelsBought();
    std::vector<int> places;
    for (int place = 0; place < miniHands->Size(); ++place)
        if (place % rowLength < open) places.push_back(place);
    return places;
}

void QL_DealingSystem::ShowOpenHands() {
    const std::vector<int> open = OpenPlaces();
    for (int place = 0; place < miniHands->Size(); ++place)
        miniHands->At(place).GetInterface().SetInPlay(std::ranges::count(open, place) > 0);
}

void QL_DealingSystem::HideAllCards() {
    DealingSystem::HideAllCards();
    miniHands->TakeOutOfPlay();
}

void QL_DealingSystem::OnDealEnded(bool isTopAward) {
    const Hand& dealt = GetHand(0);
    const Card::Value trigger = dealt.AreDeucesWild() ? Card::Value::Two : Card::Value::Ace;
    std::vector<int> slots;
    for (int slot = 0; slot < cardsInHand; ++slot)
        if (dealt.GetCard(slot)->GetValue() == trigger) slots.push_back(slot);

    if (const std::vector<int> places = OpenPlaces(); !slots.empty() && !places.empty()) {
        miniHands->paytable = dealt.AreDeucesWild() ? deucePays : acePays;
        miniHands->PutInPlay(places, dealt.GetStake());
        fillIn = Start(FillIn(slots));
    }
    DealingSystem::OnDealEnded(isTopAward);
}

engine::Routine QL_DealingSystem::FillIn(std::vector<int> slots) {
    jamAces = false;
    banner->SetActive(true);
    AudioManagerBehaviour::instance->PlayClip(triggerClip);

    const std::vector<ExtraHand*> open = miniHands->InPlay();
    for (ExtraHand* hand : open) {
        if (!jamAces) co_await engine::Seconds(waitTime);
        for (const int slot : slots) hand->MatchCard(slot, *GetHand(0).GetCard(slot));
        engine::Punch(hand->Object(), 0.12f, 0.25f);
        if (!jamAces) AudioManagerBehaviour::instance->PlayClip(copyClip);
    }
    co_await engine::Seconds(waitTime);
}

void QL_DealingSystem::BeginDrawing() {
    banner->SetActive(false);
    DealingSystem::BeginDrawing();
}

void QL_DealingSystem::HandIsUnbeatable() {
    if (!IsShowingAces()) return DealingSystem::HandIsUnbeatable();
    SkipDrawing();
    Start(SettleRoyal());
}

// No draw follows, so the mini hands are completed as soon as they have their ace.
engine::Routine QL_DealingSystem::SettleRoyal() {
    SetStatePause();
    while (IsShowingAces()) co_await engine::NextFrame();
    for (ExtraHand* hand : miniHands->InPlay()) {
        for (int slot = 0; slot < cardsInHand; ++slot) hand->Draw(slot, true);
        hand->EvaluateMe(hand->HandIndex);
    }
    banner->SetActive(false);
    DealingSystem::HandIsUnbeatable();
}

void QL_DealingSystem::PlayWinSound(int iHandIndex, HandResultType Result) {
    if (GameStateManagerBehaviour::GetState() == GameStateType::Pause) return;  // the royal is heard instead
    if (Result == HandResultType::Nothing && iHandIndex >= GetHandsBet()) return;  // a mini hand
    ResultSounds::PlayWinOrLoss(Result);
}

void QL_PlayScreen::Draw() {
    auto& dealer = DealingSystem::instance->Need<QL_DealingSystem>();
    if (dealer.IsShowingAces())
        dealer.JamTheAces();
    else
        PlayScreenInterfaceBehaviour::Draw();
}

void QL_PlayScreen::CardClicked() { DealingSystem::instance->Need<QL_DealingSystem>().JamTheAces(); }

}  // namespace casino::poker
