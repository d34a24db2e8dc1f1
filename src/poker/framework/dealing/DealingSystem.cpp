#include "poker/framework/dealing/DealingSystem.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "foundation/Instance.h"
#include "foundation/RollUpDuration.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/bets/BettingSystemInterfaceBehaviour.h"
#include "poker/framework/dealing/DealingSystemInterfaceBehaviour.h"
#include "poker/framework/dealing/ExtraHand.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(DealingSystem);

using Manager = GameStateManagerBehaviour;

void DealingSystem::Describe(engine::Fields& fields) {
    fields("hands", Hands)("dealsToAllHands", bDealToAllHands)("lineBetting", LineBetting);
    fields("customBetPreview", CustomBetPreview)("countsUpWinSounds", bCountUpWinSounds);
    fields("topAwardPause", topAwardPause);
}

void DealingSystem::OnWake() {
    if (Hands.empty()) throw engine::FieldError("there is no hand to deal to");
    TakeRole(instance, *this);
}

void DealingSystem::OnEnable() {
    ListenTo<Message::DealCard>(&DealingSystem::OnDealCard);
    ListenTo<Message::EvaluateDealtHands>(&DealingSystem::EvaluateHand);
    ListenTo<Message::BeatableHandDealt>(&DealingSystem::OnAnswer);
    ListenTo<Message::UnbeatableHandDealt>(&DealingSystem::Deal_HandIsUnbeatable);
    ListenTo<Message::ReplaceAllCardsInAllPacksAndShuffle>(
        &DealingSystem::ReplaceAllCardsInAllPacksAndShuffle);
    ListenTo<Message::AnnouncePayTable>(&DealingSystem::UpdateBetPreviews);
    ListenTo<Message::UpdateBetPreviews>(&DealingSystem::UpdateBetPreviews);
    ListenTo<Message::TotalWinnings>(&DealingSystem::TotalWinnings);
    ListenTo<Message::OnPaytableSet>(&DealingSystem::OnPaytableSet);

    Listen(On<Message::CollectAllBets>(), [](float) { BettingSystem::instance->CollectAllBets(); });
    Listen(On<Message::HideAllHandIndicators>(), [this](float) { Interface().HideAllHandIndicators(); });
    Listen(On<Message::HideAllUnheldCards>(), [this](float) { GetHand(0).HideAllUnheldCards(); });
    Listen(On<Message::PauseMainScreen>(), [this](float) { Interface().PauseMainScreen(); });
    Listen(On<Message::UnpauseMainScreen>(), [this](float) { Interface().UnpauseMainScreen(); });
    Listen(On<Message::CheckStopLight>(),
           [this](float) { Send<Message::CheckStopLightScenario>(GetHand(0).GetStopLightScenario()); });
    Listen(On<Message::ZeroDealWinnings>(), [this](bool) {
        for (Hand* hand : GetAllHands()) hand->SetDealWinnings(0);
    });
    Listen(On<Message::ZeroAllResults>(), [this](bool) {
        for (Hand* hand : GetAllHands()) {
            hand->SetResult(HandResultType::Nothing);
            hand->ClearWinnings();
        }
    });
}

void DealingSystem::OnStart() {
    const int count = static_cast<int>(Hands.size()) / HandsPerBet();
    BettingSystem::instance->SetNumberOfHandsAvailable(count);
    Manager::SetNumberOfHandsAvailable(count);
    std::shared_ptr<Pack> lastNewPack;
    for (const auto& hand : Hands) {
        OnInterfaceRegister(*hand);
        if (!hand->IsDummy())
            lastNewPack = hand->GetPack();
        else if (!hand->GetPack())
            hand->SetPack(lastNewPack);
    }
    if (const Paytable* paytable = Manager::GetActivePaytable()) SetUpJokers(*paytable);
}

void DealingSystem::OnInterfaceRegister(Hand& hand) {
    if (hand.HandIndex > 0) hand.GetInterface().Disable();
    if (!hand.IsDummy()) hand.SetPack(CreatePack());
}

DealingSystemInterfaceBehaviour& DealingSystem::Interface() const {
    return *DealingSystemInterfaceBehaviour::instance;
}

// The hands and their packs.

Hand& DealingSystem::GetHand(int iHand) const {
    const auto index = static_cast<size_t>(iHand);
    return index < Hands.size() ? *Hands[index] : *extraHands.at(index - Hands.size());
}

void DealingSystem::AddExtraHand(ExtraHand& hand) {
    hand.HandIndex = static_cast<int>(Hands.size() + extraHands.size());
    extraHands.emplace_back(hand);
    hand.SetPack(CreatePack());
}

std::vector<ExtraHand*> DealingSystem::GetExtraHands() const {
    std::vector<ExtraHand*> extra;
    for (const auto& hand : extraHands)
        if (hand) extra.push_back(hand.Get());
    return extra;
}

std::vector<Hand*> DealingSystem::GetAllHands() const {
    std::vector<Hand*> all;
    all.reserve(Hands.size() + extraHands.size());
    for (const auto& hand : Hands) all.push_back(&*hand);
    for (ExtraHand* hand : GetExtraHands())
        if (hand->IsInPlay()) all.push_back(hand);
    return all;
}

CardStepper::Batch DealingSystem::TakeNextBatch() {
    std::vector<ExtraHand*> waiting = GetExtraHands();
    std::erase_if(waiting, [](const ExtraHand* hand) { return !hand->awaitsDraw; });
    if (waiting.empty()) return {};
    const ExtraHand::Manner& first =
        std::ranges::min(waiting, {}, [](const ExtraHand* hand) { return hand->manner.batch; })->manner;
    Batch batch{.hands = {}, .keepsPace = first.keepsPace};
    for (ExtraHand* hand : waiting) {
        if (hand->manner.batch != first.batch) continue;
        hand->awaitsDraw = false;
        batch.hands.push_back(hand->HandIndex);
    }
    return batch;
}

std::vector<Hand*> DealingSystem::GetFollowers() const {
    std::vector<Hand*> followers = GetOtherBettingHands();
    for (ExtraHand* hand : GetExtraHands())
        if (hand->IsFollowing()) followers.push_back(hand);
    return followers;
}

std::vector<Hand*> DealingSystem::GetOtherBettingHands() const {
    const BettingSystem& bets = *BettingSystem::instance;
    std::vector<Hand*> others;
    for (int index = 1, count = bets.GetVirtualHands(); index < count; ++index)
        if (bets.GetCurrentBet(index) > 0) others.push_back(&GetHand(index));
    return others;
}

int DealingSystem::GetHandsBet() const {
    const BettingSystem& bets = *BettingSystem::instance;
    int count = 0;
    while (count < bets.GetNumberOfHandsAvailable() && bets.GetCurrentBet(count * HandsPerBet()) > 0) ++count;
    return count;
}

int DealingSystem::GetHandsToDealTo() const { return Manager::GetHandsToDealTo(); }

std::shared_ptr<Pack> DealingSystem::CreatePack() const { return std::make_shared<Pack>(Pack::Standard()); }

void DealingSystem::ReplaceAllCardsInAllPacksAndShuffle() {
    for (Hand* hand : GetAllHands()) hand->ReplaceAllCardsAndShuffle();
}

void DealingSystem::AddToPacks(const Card& card, int copies) {
    for (const Hand* hand : GetAllHands()) {
        if (hand->IsDummy()) continue;
        hand->GetActivePack().AddCopies(card, copies);
        hand->GetActivePack().Shuffle();
    }
}

void DealingSystem::TakeFromPacks(const Card& card) {
    for (const Hand* hand : GetAllHands())
        if (!hand->IsDummy()) hand->GetActivePack().SetAside(card);
}

HoldWorth::Hold DealingSystem::ChooseHold(const HoldWorth& worth) {
    return worth.Best(GetHand(0).GetCodes()).hold;
}

void DealingSystem::OnPaytableSet(const Paytable& paytable) {
    if (GetHand(0).GetPack()) SetUpJokers(paytable);
}

void DealingSystem::SetUpJokers(const Paytable& paytable) {
    const std::vector<Hand*> all = GetAllHands();
    // First, since a dummy hand may hold the joker of the pack that it shares.
    for (Hand* hand : all)
        if (hand->IsDummy()) hand->SetJoker(false);
    for (Hand* hand : all)
        if (!hand->IsDummy()) hand->SetJoker(paytable.GetGameType() == GameType::JokerPoker);
}

void DealingSystem::SetHandMultiplier(int iHand, int multiplier) {
    GetHand(iHand).SetHandMultiplier(std::max(multiplier, 1));
}

void DealingSystem::SetHandMultiplier(int multiplier) {
    for (const auto& hand : Hands) SetHandMultiplier(hand->HandIndex, multiplier);
}

void DealingSystem::PayAgain(int multiplier) {
    SetHandMultiplier(multiplier);
    for (const auto& hand : Hands) hand->PayAgain();
}

void DealingSystem::ShowOtherHands(int iCard, const Card&) {
    for (Hand* hand : GetFollowers()) hand->ShowCard(iCard);
}

void DealingSystem::HideOtherHands(int iCard) {
    for (Hand* hand : GetFollowers()) hand->HideCard(iCard);
}

void DealingSystem::MatchOtherHands(int iCard, const Card& card) {
    for (Hand* hand : GetFollowers()) hand->MatchCard(iCard, card, true);
}

void DealingSystem::HideAllCards() {
    Interface().HideAllHandIndicators();
    Interface().HideAllCards();
}

void DealingSystem::UpdateBetPreviews() { Interface().UpdateBetPreviews(); }

std::string DealingSystem::GetFrontSprite(const Card& card, int iHandIndex) const {
    if (iHandIndex < std::ssize(Hands)) return Interface().GetFrontSprite(card, iHandIndex);
    return extraHands.at(iHandIndex - Hands.size())->GetFace(card);
}

// The deal.

void DealingSystem::BeginDealing() {
    bSkipEnd = false;
    SetRoyalFlushesDealt(false);
    AudioManagerBehaviour::SkipRoyalFlushSound();
    AudioManagerBehaviour::SkipRollUpSound();
    if (auto* panel = BettingSystem::instance->GetInterface()) panel->DeactivateAllBetButtons();
    Send<Message::HideAllHeldIndicators>();
    Send<Message::HideAllHandIndicators>();
    Send<Message::CollectAllBets>();
    Send<Message::HideWinnings>();
    Send<Message::HideStopLight>();
    StartDeal(GetHandsToDealTo());
    Send<PublicMessage::DealEvaluationsBegin>();
}

void DealingSystem::OnDealCard(const DealCardRequest& R) {
    Hand& hand = GetHand(R.Hand);
    if (R.Hand == 0 && R.SpecificCard)
        hand.DealSpecific(R.Card, *R.SpecificCard, R.bInstant, false, false);
    else
        hand.Deal(R.Card, R.bInstant);
}

// Another hand's top result keeps its win on the deal, and play goes on to the draw.
void DealingSystem::Deal_HandIsUnbeatable() {
    if (AwaitsAnswer() && NextHand == 0) SetRoyalFlushesDealt(true);
    OnAnswer();
}

void DealingSystem::EndDeal() {
    Send<PublicMessage::FinalCardDealt>();
    OnDealEnded(bRoyalFlushesDealt);
}

void DealingSystem::OnDealEnded(bool isTopAward) {
    if (isTopAward)
        HandIsUnbeatable();
    else if (!bSkipEnd)
        Manager::SetState(GameStateType::WaitingForDraw);
}

void DealingSystem::FinishDealing() {
    StopStepping();
    for (int index = 1, count = BettingSystem::instance->GetVirtualHands(); index < count; ++index) {
        Hand& hand = GetHand(index);
        if (!bRoyalFlushesDealt) CopyDealTo(hand);
        hand.GetActivePack().Shuffle();
    }
    if (!bSkipEnd) Send<Message::EnableDrawButton>();
}

void DealingSystem::CopyDealTo(Hand& hand) {
    // A hand that was dealt cards of its own goes on showing them.
    const bool wasDealt = hand.HandIndex < GetHandsToDealTo();
    // All its cards go back first: one that hand 0 has in another slot would otherwise be in this hand twice.
    hand.ReplaceCardsInPack(wasDealt);
    for (int slot = 0; slot < cardsInHand; ++slot)
        if (const Card* card = GetHand(0).GetCard(slot)) hand.SilentDeal(slot, *card, wasDealt);
}

// A dealt top award.

void DealingSystem::HandIsUnbeatable() {
    SkipDrawing();
    if (bDealToAllHands) {
        Start(PauseThenRF(topAwardPause));
        return;
    }
    RoyalFlushDealt(GetHand(0).GetResult());
    SetStateCollectWinnings();
}

engine::Routine DealingSystem::PauseThenRF(float fDuration) {
    bPausingForARoyal = true;
    SetStatePause();
    co_await engine::Seconds(fDuration);
    RoyalFlushDealt(GetHand(0).GetResult());
    Send<Message::ResetStopLightAttempts>();
    SetStateCollectWinnings();
    bPausingForARoyal = false;
}

void DealingSystem::RoyalFlushDealt(HandResultType HandResult) {
    for (Hand* hand : GetFollowers()) hand->ReplaceCardsInPack();
    for (int slot = 0; slot < cardsInHand; ++slot) MatchOtherHands(slot, *GetHand(0).GetCard(slot));
    Interface().ShowAllHeldIndicators();

    for (int index = 0, count = BettingSystem::instance->GetHandsBet(); index < count; ++index) {
        Hand& hand = GetHand(index * HandsPerBet());
        if (hand.GetStake() > 0) hand.TakeTopAward(HandResult);
        if (index == 0) Send<PublicMessage::EvaluationsBegin>();
        Send<PublicMessage::FinalEvaluationReceived>(HandResult);
        Send<PublicMessage::AltFinalEvaluationReceived>(HandResult);
    }
    for (ExtraHand* hand : GetExtraHands())
        if (hand->IsFollowing()) hand->TakeTopAward(HandResult);
    if (ShouldAddCashOnRF()) Manager::Ledger().PayOut();
}

void DealingSystem::SetStatePause() { Manager::SetState(GameStateType::Pause); }
void DealingSystem::SetStateCollectWinnings() { Manager::SetState(GameStateType::CollectWinnings); }

// The draw.

void DealingSystem::PeekDraw() {
    for (int index = 0, count = BettingSystem::instance->GetHandsBet(); index < count; ++index)
        GetHand(index * HandsPerBet()).PeekDraw(HandsPerBet() * cardsInHand);
}

void DealingSystem::BeginDrawing() {
    Send<Message::DrawBegins>();
    Send<Message::HideAllHandIndicators>();
    Send<Message::HideAllUnheldCards>();
    StartDraw(Manager::instance->GetHandsToDrawTo());
    Send<PublicMessage::EvaluationsBegin>();
}

void DealingSystem::OnDrawCard(const DealCardRequest& R) {
    Send<Message::DrawCard>(R);
    Hand& hand = GetHand(R.Hand);
    if (R.SpecificCard && hand.CanDraw(R.Card))
        hand.DealSpecific(R.Card, *R.SpecificCard, R.bInstant, true, R.bInstant);
    else
        hand.Draw(R.Card, R.bInstant);
}

void DealingSystem::EndDraw() {
    Send<PublicMessage::FinalCardDrawn>();
    SetStateCollectWinnings();
}

void DealingSystem::FinishDrawing() {
    StopStepping();
    if (!bPausingForARoyal) Send<Message::ResetStopLightAttempts>();
}

// The total.

int DealingSystem::GetGameWinnings() const {
    int64_t total = Manager::GetGameSpecificWinnings();
    for (const Hand* hand : GetAllHands()) total += hand->GetWinnings();
    return engine::ToMoney(total);
}

float DealingSystem::CalculateRollupDuration(int TotalWinnings) { return RollUpDuration(TotalWinnings); }

void DealingSystem::TotalWinnings() {
    if (!MayRollUp()) {
        Start(RollUpWhenAllowed());
        return;
    }
    const int won = Manager::Ledger().Won(), unpaid = Manager::Ledger().Unpaid();
    if (won > 0 && bRoyalFlushesDealt) AudioManagerBehaviour::PlayRoyalFlushSound();
    if (unpaid > 0) {
        const float duration = CalculateRollupDuration(unpaid);
        AudioManagerBehaviour::PlayCreditsRollupSound(duration);
        Send<PublicMessage::AnnounceRollupDuration>(duration);
        Send<Message::RollUpWinnings>({won, duration});
        return;
    }
    if (won > 0) Send<Message::ShowWinnings>(won);
    Send<Message::RollUpFinished>();
}

engine::Routine DealingSystem::RollUpWhenAllowed() {
    // A jam ends the state meanwhile, and the ledger pays without a roll-up.
    while (Manager::GetState() == GameStateType::CollectWinnings) {
        if (MayRollUp()) co_return TotalWinnings();
        co_await engine::NextFrame();
    }
}

void DealingSystem::PlayWinSound(int iHandIndex, HandResultType Result) {
    const auto& sounds = AudioManagerBehaviour::instance;
    if (sounds && sounds->useEvalWinSounds)
        sounds->PlayEvalWinSound(Result);
    else if (iHandIndex < GetHandsBet() - 1)
        AudioManagerBehaviour::PlayWinSound(bCountUpWinSounds ? iHandIndex : 0);
}

void DealingSystem::PlayDealWinSound(int iHandIndex, HandResultType) {
    const int handsBet = GetHandsBet();
    if (handsBet == 1 || iHandIndex < handsBet - 1) AudioManagerBehaviour::PlayDealWinSound();
}

}  // namespace casino::poker
