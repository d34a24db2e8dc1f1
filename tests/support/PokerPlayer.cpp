#include "support/PokerPlayer.h"

#include <bitset>

#include "engine/play/Driver.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/PaytableConfig.h"
#include "poker/framework/pays/SingleSceneBehaviour.h"
#include "poker/framework/picker/PickScreenInterfaceBehaviour.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/trainer/StoplightBinding.h"

namespace poker = casino::poker;
using PokerTable = poker::GameStateManagerBehaviour;

bool PokerPlayer::FitsOpenScene() { return static_cast<bool>(PokerTable::instance); }

bool PokerPlayer::IsAtRest() const {
    return PokerTable::GetState() == poker::GameStateType::WaitingForDeal &&
           poker::GameStateController::instance->CanChangeGameMode();
}

int PokerPlayer::Credits() const { return PokerTable::GetCash(); }
void PokerPlayer::SetCredits(int credits) { PokerTable::SetCash(credits); }

void PokerPlayer::Prepare(const Stake& stake) {
    if (stake.picks > 0) throw engine::DriverFailure("a poker game has no picks");
    StepUntil([] { return poker::BettingSystem::instance->GetTotalBet() > 0; }, "the first bet");
    if (!stake.paytable.empty()) ChoosePaytable(stake.paytable);
    PlaceBet(stake.bet);
}

void PokerPlayer::ChoosePaytable(const std::string& family) {
    for (poker::Paytable* paytable : poker::PaytableConfig::instance->Object().GetAll<poker::Paytable>()) {
        if (engine::EnumName(paytable->family) != family || !paytable->Object().IsSwitchedOn()) continue;
        bool isLoaded = false;
        poker::SingleSceneBehaviour::instance->LoadPaytable(paytable->GetGameType(),
                                                            [&] { isLoaded = true; });
        StepUntil([&] { return isLoaded; }, "the game type");
        return paytable->SetAsActivePaytable();
    }
    throw engine::DriverFailure("this game does not offer the pay table " + family);
}

// Not by the buttons, since a full bet deals at once.
void PokerPlayer::PlaceBet(int bet) {
    poker::BettingSystem& bets = *poker::BettingSystem::instance;
    poker::Bet placed = bets.Ladder().BetMax();
    if (bet != Stake::max) {
        if (bet > bets.MaximumBetPerHand) throw engine::DriverFailure("this game has no such bet");
        std::ranges::fill(placed.hands, poker::HandBet{.coins = bet});
        placed.fixedBonus = 0;
    }
    bets.SetBet(placed);
}

// Four of a kind, or a royal flush.
void PokerPlayer::Force(Win win) {
    using enum poker::Card::Value;
    using enum poker::Card::Suit;
    const std::vector<poker::Card> good{
        {Ace, Clubs}, {Ace, Diamonds}, {Ace, Hearts}, {Ace, Spades}, {Three, Clubs}},
        top{{Ten, Hearts}, {Jack, Hearts}, {Queen, Hearts}, {King, Hearts}, {Ace, Hearts}};
    poker::PickScreenInterfaceBehaviour::instance->SetPickedCards(win == Win::Top ? top : good);
}

int PokerPlayer::Start() {
    const int bet = poker::BettingSystem::instance->GetTotalBet();
    Press("Deal");
    if (Credits() < 0) throw engine::DriverFailure("the balance is below 0");
    CheckPacks();
    return bet;
}

void PokerPlayer::CheckPacks() {
    const bool hasJoker = PokerTable::GetActivePaytable()->GetGameType() == casino::GameType::JokerPoker;
    const size_t size = hasJoker ? 53 : 52;
    for (const auto& hand : poker::DealingSystem::instance->Hands) {
        std::bitset<53> seen;
        for (const poker::Card& card : hand->GetPack()->Cards) seen.set(static_cast<size_t>(card.ToEval()));
        if (hand->GetPack()->Cards.size() != size || seen.count() != size || seen[poker::JOKER] != hasJoker)
            throw engine::DriverFailure(fmt::format("the pack of hand {} is not whole", hand->HandIndex));
    }
}

int PokerPlayer::Decide() {
    // What a feature asks for while it holds the round.
    if (PokerTable::GetState() == poker::GameStateType::Custom)
        for (const char* name : {"Spin", "ShuffleDeal", "PickBack"})
            if (engine::Button* button = FindAlive(name)) button->Click();

    if (PokerTable::GetState() != poker::GameStateType::WaitingForDraw || !FindAlive("Draw")) return 0;
    poker::Hand& hand = poker::DealingSystem::instance->GetHand(0);
    const int hold = ChooseHold();
    for (int slot = 0; slot < poker::cardsInHand; ++slot) {
        const bool isWanted = hold >> (poker::cardsInHand - 1 - slot) & 1;
        if (isWanted != hand.GetCard(slot)->IsHeld()) hand.Click(slot);
    }
    // A feature may have begun with the holds.
    if (engine::Button* draw = FindAlive("Draw")) draw->Click();
    return 0;
}

int PokerPlayer::ChooseHold() const {
    const poker::Hand& hand = poker::DealingSystem::instance->GetHand(0);
    const auto [a, b, c, d, e] = hand.GetCodes();
    const poker::Paytable& paytable = *PokerTable::GetActivePaytable();
    const bool isBonus = paytable.useBonusFamily && poker::BettingSystem::instance->IsBonusBetActive(0);
    const auto lamps =
        poker::StoplightBinding::CheckHand(isBonus ? paytable.bonusFamily : paytable.family, a, b, c, d, e);
    if (const auto best = std::ranges::find(lamps, poker::greenLight); best != lamps.end())
        return static_cast<int>(best - lamps.begin());
    // Without a trainer: all of a hand that pays, else nothing.
    return hand.GetResult() == poker::HandResultType::Nothing ? 0 : poker::holdCount - 1;
}
