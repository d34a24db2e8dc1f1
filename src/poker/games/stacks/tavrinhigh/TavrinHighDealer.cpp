#include "poker/games/stacks/tavrinhigh/TavrinHighDealer.h"

#include "engine/core/Fields.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/games/stacks/tavrinhigh/TavrinHighRules.h"

namespace casino::poker {

REGISTER_COMPONENT(TavrinHighDealer);

namespace {

GameType TypeInPlay() { return GameStateManagerBehaviour::GetActivePaytable()->GetGameType(); }
void Sound(const std::string& clip) { AudioManagerBehaviour::instance->PlayClip(clip); }

void SetGlow(const Hand& hand, int slot, bool isOn) {
    hand.Object().Need(fmt::format("Glow{}", slot + 1)).SetActive(isOn);
}

void HideGlows(const Hand& hand) {
    for (int slot = 0; slot < cardsInHand; ++slot) SetGlow(hand, slot, false);
}

}  // namespace

void TavrinHighDealer::Describe(engine::Fields& fields) {
    DealingSystem::Describe(fields);
    fields("bonusHands", bonusHands)("tower", tower)("panels", panels);
    fields("stackClips", stackClips)("hitClips", hitClips)("triggerClips", triggerClips);
    fields("featureActiveClip", featureActiveClip)("bonusAwardedClip", bonusAwardedClip);
    fields("validHoldClip", validHoldClip)("invalidHoldClip", invalidHoldClip);
}

void TavrinHighDealer::OnEnable() {
    DealingSystem::OnEnable();
    Listen(BettingSystem::onBetChanged, &TavrinHighDealer::BonusBetChanged);
    ListenTo<Message::HideWinnings>(&TavrinHighDealer::ClearStack);
    ListenTo<Message::OnPaytableSet>(&TavrinHighDealer::ClearStack);
    Listen(GameStateController::instance->OnChange, &TavrinHighDealer::OnChange);
}

void TavrinHighDealer::OnChange(GameStateType next) {
    GameStateController& controller = *GameStateController::instance;
    // While the game itself moves the view, the player cannot.
    tower->AllowUserScrolling(next != GameStateType::Dealing && next != GameStateType::Drawing);
    if (next == GameStateType::Dealing) {
        if (tower->IsBottom()) return;
        // The results go as the cards turn; the deal clears the rest, once the view is at the bottom.
        Send<Message::HideAllHandIndicators>();
        Send<Message::HideAllHeldIndicators>();
        controller.LockWhile(*this, tower->ScrollTo(0));
    } else if (next == GameStateType::WaitingForDraw) {
        if (BettingSystem::instance->EveryHandHasBonus()) CheckDealtCards();
    } else if (next == GameStateType::Drawing) {
        DecideOnStack();
    } else if (next == GameStateType::CollectWinnings && DrawToBonusHands) {
        controller.LockWhile(*this, BonusDrawComplete());
    }
}

void TavrinHighDealer::BonusBetChanged() {
    const bool isBonusBet = BettingSystem::instance->EveryHandHasBonus();
    if (!std::exchange(wasBonusBet, isBonusBet) && isBonusBet) Sound(featureActiveClip);
}

void TavrinHighDealer::ClearStack() {
    if (!GameStateManagerBehaviour::GetActivePaytable()) return;
    NumBonusHands = NumHitBonusCards = 0;
    BonusHandsStacked = DrawToBonusHands = hasWarned = false;
    bonusHands->TakeOutOfPlay();
    for (const auto& hand : Hands) HideGlows(*hand);
    for (int place = 0; place < bonusHands->Size(); ++place) HideGlows(bonusHands->At(place));
    const int maxBonusHands = GetBonusHandsForHeld(TypeInPlay(), 3);
    tower->SetBonusHands(maxBonusHands);
    tower->UpdateTargetHand(0);
    panels->ShowOffer(AreDeucesWild(TypeInPlay()), CountHands() + maxBonusHands);
}

bool TavrinHighDealer::IsBonusCard(const Hand& hand, int slot) const {
    return hand.GetCard(slot)->GetValue() == BonusCardRank(TypeInPlay());
}

bool TavrinHighDealer::IsBonusHandValid() const {
    for (int slot = 0; slot < cardsInHand; ++slot)
        if (GetHand(0).GetCard(slot)->IsHeld() != IsBonusCard(GetHand(0), slot)) return false;
    return true;
}

// The award, and the hold that keeps it.

void TavrinHighDealer::CheckDealtCards() {
    int dealt = 0;
    for (int slot = 0; slot < cardsInHand; ++slot) dealt += IsBonusCard(GetHand(0), slot);
    NumBonusHands = GetBonusHandsForHeld(TypeInPlay(), dealt);
    if (NumBonusHands == 0) return;
    ShowStackOn(GetHand(0), true);
    tower->SetBonusHands(NumBonusHands);
    bonusHands->PutInPlay(NumBonusHands, BettingSystem::instance->MaximumBetPerHand);
    bonusHands->CopyMainHand();
    Sound(triggerClips.at(dealt - 2));
    panels->BonusHandsAvailable(dealt, CountHands());
    reminder = Start(RemindOfHold());
}

engine::Routine TavrinHighDealer::RemindOfHold() {
    co_await engine::Seconds(2);
    if (!IsBonusHandValid()) panels->ShowAttentionBox(true);
}

void TavrinHighDealer::CheckHeldBonusCards(int slot) {
    if (NumBonusHands == 0) return Sound(validHoldClip);
    const bool isValid = IsBonusHandValid();
    const bool isOnTheWay = !BonusHandsStacked && IsBonusCard(GetHand(0), slot) && !GetHand(0).CanDraw(slot);
    if (isValid || isOnTheWay)
        Sound(validHoldClip);
    else
        InvalidBonusHold();
    panels->ShowAttentionBox(!isValid);
    if (BonusHandsStacked)
        for (int index = 1; index < CountHands(); ++index) ShowStackOn(GetHand(index), isValid);
    else if (isValid)
        drawButtonLocks.TakeWhile(*this, StackAllBonusHands());
}

bool TavrinHighDealer::WarnOfLostStack() {
    if (NumBonusHands == 0 || IsBonusHandValid() || std::exchange(hasWarned, true)) return false;
    InvalidBonusHold();
    return true;
}

void TavrinHighDealer::InvalidBonusHold() {
    panels->Warn();
    Sound(invalidHoldClip);
}

HoldWorth::Hold TavrinHighDealer::ChooseHold(const HoldWorth& worth) {
    if (NumBonusHands == 0) return DealingSystem::ChooseHold(worth);
    HoldWorth::Hold triggers = 0;
    for (int slot = 0; slot < cardsInHand; ++slot) triggers |= IsBonusCard(GetHand(0), slot) << slot;
    return triggers;
}

engine::Routine TavrinHighDealer::StackAllBonusHands() {
    BonusHandsStacked = true;
    tapLocks.Take(*this);
    tower->AllowUserScrolling(false);
    Sound(bonusAwardedClip);
    for (int index = 1; index < CountHands(); ++index) {
        co_await tower->ClimbTo(index);
        ShowStackOn(GetHand(index), true);
        Sound(stackClips.front());
        co_await engine::Seconds(GetTimePerCard());
    }
    co_await engine::Seconds(0.5);
    co_await tower->ScrollTo(0);
    tower->AllowUserScrolling(true);
    tapLocks.Release(*this);
}

// The main hands follow the holds on their own, and only glow.
void TavrinHighDealer::ShowStackOn(Hand& hand, bool isShown) {
    for (int slot = 0; slot < cardsInHand; ++slot) {
        if (!IsBonusCard(GetHand(0), slot)) continue;
        SetGlow(hand, slot, isShown);
        if (hand.HandIndex < std::ssize(Hands)) continue;
        if (isShown)
            hand.ShowCard(slot);
        else
            hand.HideCard(slot);
    }
}

// The draw.

void TavrinHighDealer::DecideOnStack() {
    reminder.Stop();
    DrawToBonusHands = NumBonusHands > 0 && IsBonusHandValid();
    if (NumBonusHands > 0)
        for (int index = 0; index < CountHands(); ++index) ShowStackOn(GetHand(index), DrawToBonusHands);
    if (!DrawToBonusHands) bonusHands->TakeOutOfPlay();
    panels->DrawBegins(DrawToBonusHands ? CountHands() : 0);
    tower->UpdateTargetHand(0);
}

void TavrinHighDealer::BeforeCard(const DealCardRequest& R) {
    if (IsDrawing() && DrawToBonusHands && R.Card == 0) LockWhile(*this, tower->ScrollTo(R.Hand));
}

void TavrinHighDealer::AfterCard(const DealCardRequest& R) {
    if (IsDrawing() && DrawToBonusHands && ShouldDraw(R.Hand, R.Card) && IsBonusCard(GetHand(R.Hand), R.Card))
        LockWhile(*this, BonusCardDrawn(R.Hand, R.Card));
}

engine::Routine TavrinHighDealer::BonusCardDrawn(int hitHand, int slot) {
    const Card card = *GetHand(hitHand).GetCard(slot);
    const int hit = NumHitBonusCards++;
    SetGlow(GetHand(hitHand), slot, true);
    Sound(hitClips.at(hit));
    co_await engine::Seconds(0.8);
    if (hitHand == CountHands() - 1) co_return;
    for (int index = hitHand + 1; index < CountHands(); ++index) {
        co_await tower->ClimbTo(index);
        GetHand(index).MatchCard(slot, card, true);
        SetGlow(GetHand(index), slot, true);
        Sound(stackClips.at(hit));
        co_await engine::Seconds(GetTimePerCard());
    }
    co_await engine::Seconds(1);
    co_await tower->ScrollTo(hitHand);
}

engine::Routine TavrinHighDealer::BonusDrawComplete() {
    tower->AllowUserScrolling(false);
    co_await engine::Seconds(0.5);
    panels->RollupBegins(NumBonusHands, CountHands(), bonusHands->GetWinnings());
    co_await tower->ScrollTo(0);
    tower->AllowUserScrolling(true);
}

}  // namespace casino::poker
