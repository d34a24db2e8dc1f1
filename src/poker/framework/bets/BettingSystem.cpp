#include "poker/framework/bets/BettingSystem.h"

#include "engine/core/Fields.h"
#include "poker/framework/bets/BettingSystemInterfaceBehaviour.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/pays/PaytableInterface.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/paytables/PaytableValues.h"
#include "webclient/CreditsInPlay.h"

namespace casino::poker {

namespace {

bool CreditsAllowStep(const Bet& from, const Bet& to) {
    return to.Total() <= GameStateManagerBehaviour::GetCash() || to.Total() < from.Total();
}

}  // namespace

void BettingSystem::Describe(engine::Fields& fields) {
    fields("maximumBet", MaximumBetPerHand)("bonusBet", BonusBetPerHand);
    fields("permitsMultipliers", bPermitPerHandMultipliers);
    fields("showsBonusSeparately", bDisplayTotalBetSeparately);
    fields("ignoresBonusInPays", IgnoreBonusInPayTables);
}

void BettingSystem::OnEnable() {
    ListenTo<Message::AutomaticallyDeal>(&BettingSystem::OnAutoDeal);
    ListenTo<Message::ResetAnyBetButtonPressed>(&BettingSystem::ResetAnyBetButtonPressed);
    ListenTo<Message::ForceAnyBetButtonPressed>(&BettingSystem::ForceAnyBetButtonPressed);
    ListenTo<Message::AnnounceHandsBet>(&BettingSystem::AnnounceHandsBet);
    ListenTo<Message::OnPaytableSet>(&BettingSystem::OnPaytableSet);
    // Even if nothing has to be cleared: where a full bet waits for DEAL, bet one would be dead otherwise.
    ListenTo<PublicMessage::TrainingModeSet>(&BettingSystem::GoOnFromBet);
    ListenTo<PublicMessage::TrackingModeSet>(&BettingSystem::GoOnFromBet);
    Listen(CreditsInPlay::OnOtherOwner, &BettingSystem::OnOtherCredits);
    Listen(CreditsInPlay::OnClearLastRound, [this] {
        ClearLastRound();
        GoOnFromBet();
    });
    // The panel of pay tables clears the table.
    Listen(PaytableInterface::OnPaytableChanged, [this](GameFamily) { GoOnFromBet(); });
}

void BettingSystem::OnStart() { Start(WaitForPaytableSetAndSetInitialBet()); }

engine::Routine BettingSystem::WaitForPaytableSetAndSetInitialBet() {
    while (!bInitialized) co_await engine::NextFrame();
    SetInitialBet();
}

void BettingSystem::OnPaytableSet(const Paytable& paytable) {
    const GameType type = paytable.GetGameType();
    bUseWildcards = AreDeucesWild(type);
    bInitialized = true;
}

BetLadder BettingSystem::Ladder() const {
    return {.hands = GetNumberOfHandsAvailable(), .maximum = MaximumBetPerHand, .bonus = BonusBetPerHand};
}

BettingSystemInterfaceBehaviour* BettingSystem::GetInterface() const {
    return BettingSystemInterfaceBehaviour::instance.Get();
}

void BettingSystem::SetNumberOfHandsAvailable(int count) { bet = {std::vector<HandBet>(count)}; }

void BettingSystem::SetInitialBet() {
    const BetLadder ladder = Ladder();
    SetBet(ladder.InitialBet());
    ownBets.Begin(bet);
    Send<PublicMessage::BonusBetChanges>(bBonusBetActive);
    // The first press of the visit adds to this bet.
    if (ladder.firstPressClears.betOne || ladder.firstPressClears.betAllHands) SetAnyBetButtonPressed(true);
}

void BettingSystem::OnOtherCredits() {
    const std::optional<Bet> own = ownBets.Change(bet);
    if (!own) return;
    SetBet(*own);
    GoOnFromBet();
}

void BettingSystem::GoOnFromBet() {
    const BetLadder ladder = Ladder();
    SetAnyBetButtonPressed(!ladder.IsFull(bet) && !ladder.EndsAtMaximum(bet));
}

void BettingSystem::SetBet(Bet newBet) {
    bet = std::move(newBet);
    const bool hadBonus = std::exchange(bBonusBetActive, Ladder().HasBonus(bet));
    for (int index = 0; index < GetNumberOfHandsAvailable(); ++index) PassBetOn(index, bet.hands[index]);
    if (bBonusBetActive != hadBonus) Send<PublicMessage::BonusBetChanges>(bBonusBetActive);
    Send<Message::UpdateBetPreviews>();
    Send<Message::UpdateBetNumbers>(true);
    onBetChanged.Raise();
    OnBetSet();
    Send<Message::TestBetButtons>();
}

void BettingSystem::PassBetOn(int index, const HandBet& stake) {
    DealingSystem::instance->SetHandBet(index, stake.coins + (Ladder().handsShowBonus ? stake.bonus : 0));
}

bool BettingSystem::TakesBets() const {
    return bInitialized && GameStateManagerBehaviour::GetState() == GameStateType::WaitingForDeal;
}

void BettingSystem::Press(BetButton button) {
    if (!TakesBets()) return;
    const BetLadder ladder = Ladder();
    const bool isBetMax = button == BetButton::BetMax, isFirstPress = IsFirstPress();
    if (isFirstPress) ClearLastRound();

    const bool startsAnew = isFirstPress && ladder.ClearsFirst(button, bet);
    const Bet from = startsAnew ? ladder.ZeroBet() : bet;
    const int credits = GameStateManagerBehaviour::GetCash();
    Bet next = NextBet(button, from);
    // The buttons only step up, so a player who cannot pay for the present bet could never get below it.
    const bool mayBeginAnew =
        from.Total() > credits || (button == BetButton::BetOne && ladder.beginsAnewWhenShort);
    if (!isBetMax && mayBeginAnew && next.Total() > credits && next.Total() >= from.Total())
        next = LowestBet();
    const bool isTaken = isBetMax ? next.Total() <= credits : next != from && CreditsAllowStep(from, next);
    if (isTaken || startsAnew) SetBet(isTaken ? next : from);
    if (isTaken) PlaySoundForBet(button);
    if (isFirstPress && (isTaken || startsAnew) && (!isBetMax || ladder.betMaxCountsAsPress))
        SetAnyBetButtonPressed(true);

    if (!isTaken) return;
    if (isBetMax)
        OnAutoDeal();
    else if (ladder.DealsWhenFull(button) && ladder.IsFull(bet))
        Send<Message::AutomaticallyDeal>();
}

bool BettingSystem::TryBet(Bet wanted) {
    if (!TakesBets() || !CreditsAllowStep(bet, wanted)) return false;
    const bool isFirstPress = IsFirstPress();
    if (isFirstPress) ClearLastRound();
    SetBet(std::move(wanted));
    if (isFirstPress) SetAnyBetButtonPressed(true);
    return true;
}

Bet BettingSystem::LowestBet() const {
    return bet.hands.empty() ? bet : NextBet(BetButton::BetOne, Ladder().ZeroBet());
}

int BettingSystem::GetBetStep() const {
    int step = 0;
    for (Bet reached = LowestBet(); reached.Total() < bet.Total(); ++step) {
        Bet next = NextBet(BetButton::BetOne, reached);
        if (next.Total() <= reached.Total()) break;
        reached = std::move(next);
    }
    return step;
}

void BettingSystem::ClearLastRound() {
    Send<Message::HideAllHeldIndicators>();
    DealingSystem::instance->HideAllCards();
    Send<Message::HideWinnings>();
}

void BettingSystem::PlaySoundForBet(BetButton button) {
    AudioManagerBehaviour::PlayButtonClick();
    if (button == BetButton::BetMax || (Ladder().fullBetPlaysMaxSound && IsMaxBet())) PlayMaxBetSound();
}

void BettingSystem::PlayMaxBetSound() { AudioManagerBehaviour::PlayBetMaxSound(); }

void BettingSystem::SetAnyBetButtonPressed(bool isPressed) {
    AnyBetButtonPressed = isPressed;
    if (!isPressed) return;
    Send<PublicMessage::AnyBetButtonPressed>(true);
    Send<Message::TestBetButtons>();
}

void BettingSystem::OnAutoDeal() { Send<Message::Deal>(); }

void BettingSystem::AnnounceHandsBet() { GameStateManagerBehaviour::SetHandsBet(std::max(GetHandsBet(), 1)); }

void BettingSystem::CollectAllBets() {
    for (const HandBet& hand : bet.hands)
        if (hand.Total() > 0) GameStateManagerBehaviour::CollectBet(hand.Total() * bet.lines);
    if (bet.fixedBonus > 0) GameStateManagerBehaviour::CollectBet(bet.fixedBonus);
}

HandBet BettingSystem::BetOf(int hand) const {
    return hand >= 0 && hand < GetNumberOfHandsAvailable() ? bet.hands[hand] : HandBet{};
}

int BettingSystem::GetCurrentBet(int hand) const {
    return IgnoreBonusInPayTables ? GetCurrentBetWithoutBonus(hand) : BetOf(hand).coins + BetOf(hand).bonus;
}

int BettingSystem::GetTotalBonusBet() const {
    int total = bet.fixedBonus;
    for (const HandBet& hand : bet.hands) total += hand.bonus * bet.lines;
    return total;
}

}  // namespace casino::poker
