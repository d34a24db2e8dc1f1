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
#include "poker/paytables/PaytableValues.h"
#include "poker/trainer/StoplightBinding.h"

namespace poker = casino::poker;
using PokerTable = poker::GameStateManagerBehaviour;
using casino::GameFamily;

namespace {

// Each hand counts by the share by which its two pays differ, and so as 1 where only one table pays it.
double PayDistance(poker::Paytable::Rows one, poker::Paytable::Rows other) {
    std::map<poker::HandResultType, std::pair<double, double>> pays;
    for (const poker::PaytableValue& row : one) pays[row.eval].first = row.betFactor;
    for (const poker::PaytableValue& row : other) pays[row.eval].second = row.betFactor;
    double distance = 0;
    for (const auto& [result, pay] : pays)
        distance += std::abs(pay.first - pay.second) / std::max(1.0, pay.first + pay.second);
    return distance;
}

// Of the same base game, so that the same cards are wild.
GameFamily NearestWithTrainer(poker::Paytable::Rows rows, casino::GameType type) {
    std::multimap<double, GameFamily> byDistance;
    for (int number = 0; number < casino::gameFamilyCount; ++number) {
        const auto family = static_cast<GameFamily>(number);
        if (poker::StoplightBinding::HasStoplightFile(family) && casino::GetGameType(family) == type)
            byDistance.emplace(PayDistance(rows, poker::GetPaytable(family)), family);
    }
    if (byDistance.empty()) throw engine::DriverFailure("no table of this game type has a trainer");
    return byDistance.begin()->second;
}

}  // namespace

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

int PokerPlayer::ChooseHold() {
    const auto [a, b, c, d, e] = poker::DealingSystem::instance->GetHand(0).GetCodes();
    const auto lamps = poker::StoplightBinding::CheckHand(TrainerFamily(), a, b, c, d, e);
    const auto best = std::ranges::find(lamps, poker::greenLight);
    if (best == lamps.end()) throw engine::DriverFailure("the trainer knows no best hold");
    return static_cast<int>(best - lamps.begin());
}

GameFamily PokerPlayer::TrainerFamily() {
    const poker::Paytable& paytable = *PokerTable::GetActivePaytable();
    const bool isBonus = paytable.useBonusFamily && poker::BettingSystem::instance->IsBonusBetActive(0);
    const GameFamily family = isBonus ? paytable.bonusFamily : paytable.family;
    if (poker::StoplightBinding::HasStoplightFile(family)) return family;
    if (!borrowedTrainers.contains(family))
        borrowedTrainers[family] = NearestWithTrainer(
            paytable.GetValues(isBonus ? poker::PaytableType::Bonus : poker::PaytableType::Standard),
            paytable.GetGameType());
    return borrowedTrainers[family];
}

std::map<std::string, int> PokerPlayer::Choices() const {
    return {{"borrowed_trainers", static_cast<int>(borrowedTrainers.size())}};
}
