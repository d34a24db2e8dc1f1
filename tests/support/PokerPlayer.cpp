#include "support/PokerPlayer.h"

#include <bitset>

#include "engine/play/Driver.h"
#include "poker/cards/Codes.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/dealing/ExtraHand.h"
#include "poker/framework/pays/PaytableConfig.h"
#include "poker/framework/pays/SingleSceneBehaviour.h"
#include "poker/framework/picker/PickScreenInterfaceBehaviour.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace poker = casino::poker;
using PokerTable = poker::GameStateManagerBehaviour;

namespace {

// With the extra ones, in play or not.
std::vector<poker::Hand*> AllHands() {
    const poker::DealingSystem& dealer = *poker::DealingSystem::instance;
    std::vector<poker::Hand*> all;
    for (const auto& hand : dealer.Hands) all.push_back(hand.Get());
    for (poker::ExtraHand* hand : dealer.GetExtraHands()) all.push_back(hand);
    return all;
}

}  // namespace

bool PokerPlayer::FitsOpenScene() { return static_cast<bool>(PokerTable::instance); }

bool PokerPlayer::IsAtRest() const {
    return PokerTable::GetState() == poker::GameStateType::WaitingForDeal &&
           poker::GameStateController::instance->CanChangeGameMode();
}

bool PokerPlayer::OwesFreeHolds() const {
    const poker::GameStateType state = PokerTable::GetState();
    return poker::GameStateController::instance->IsPlayingBonusHands() &&
           (state == poker::GameStateType::Dealing || state == poker::GameStateType::WaitingForDraw);
}

int PokerPlayer::Credits() const { return PokerTable::GetCash(); }
void PokerPlayer::SetCredits(int credits) { PokerTable::SetCash(credits); }

void PokerPlayer::Prepare(const Stake& stake) {
    StepUntil([] { return poker::BettingSystem::instance->GetTotalBet() > 0; }, "the first bet");
    if (!stake.paytable.empty()) ChoosePaytable(stake.paytable);
    PlaceBet(stake.bet);
    choices.clear();
    if (stake.level) ChooseLevel(choices["level"] = *stake.level);
    if (stake.side) PlaceSideBet(choices["side"] = *stake.side);
    if (stake.picks > 0) Mark(choices["marks"] = stake.picks);
    if (!choices.empty()) weighed.reset();
}

void PokerPlayer::ChooseLevel(int) { throw engine::DriverFailure("this game has no levels"); }
void PokerPlayer::Mark(int) { throw engine::DriverFailure("this game has nothing to mark"); }

void PokerPlayer::PlaceSideBet(int credits) {
    poker::BettingSystem& bets = *poker::BettingSystem::instance;
    if (credits > bets.Ladder().sideMaximum) throw engine::DriverFailure("this game has no such side bet");
    poker::Bet placed = bets.GetBet();
    for (poker::HandBet& hand : placed.hands) hand.side = credits;
    bets.SetBet(placed);
}

std::vector<poker::Paytable*> PokerPlayer::OfferedTables() {
    auto tables = poker::PaytableConfig::instance->Object().GetAll<Paytable>();
    std::erase_if(tables, [](const Paytable* table) { return !table->Object().IsSwitchedOn(); });
    return tables;
}

void PokerPlayer::ChoosePaytable(const std::string& family) {
    for (poker::Paytable* paytable : OfferedTables()) {
        if (engine::EnumName(paytable->family) != family) continue;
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

void PokerPlayer::Force(Win win) { ForceDeal(win == Win::Top ? "Th Jh Qh Kh Ah" : "Ac Ad Ah As 3c"); }

void PokerPlayer::ForceDeal(std::string_view cards) {
    const poker::Codes codes = poker::CodesOf(cards);
    poker::PickScreenInterfaceBehaviour::instance->SetPickedCards({codes.begin(), codes.end()});
}

bool PokerPlayer::IsFeatureSeen() {
    if (!IsAtRest()) return false;
    const poker::Bet& full = PlacedBet();
    const bool hasBonusBet = full.fixedBonus > 0 || full.hands.front().Total() > full.hands.front().coins;
    int64_t plainWin = 0;
    if (hasBonusBet)
        for (const auto& hand : poker::DealingSystem::instance->Hands)
            plainWin += PokerTable::GetActivePaytable()->CalculateWinnings(hand->GetResult(),
                                                                           full.hands.front().coins);
    return PokerTable::Ledger().Won() > plainWin;
}

// The deal shuffles the packs from the order that they are in, with the last round's cards at their ends.
void PokerPlayer::Reshuffle() {
    for (poker::Hand* hand : AllHands()) {
        hand->ReplaceCardsInPack(true);
        hand->GetPack()->Restore();
    }
    for (const poker::Hand* hand : AllHands())
        std::ranges::sort(hand->GetPack()->Cards, {}, [](const poker::Card& card) { return card.ToEval(); });
}

bool PokerPlayer::AwaitsChoice() { return PokerTable::GetState() == poker::GameStateType::WaitingForDraw; }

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
    for (const poker::Hand* hand : AllHands()) {
        std::bitset<53> seen;
        for (const poker::Card& card : hand->GetPack()->Cards) seen.set(static_cast<size_t>(card.ToEval()));
        if (hand->GetPack()->Cards.size() != size || seen.count() != size || seen[poker::JOKER] != hasJoker)
            throw engine::DriverFailure(fmt::format("the pack of hand {} is not whole", hand->HandIndex));
    }
}

int PokerPlayer::Decide() {
    if (PokerTable::GetState() != poker::GameStateType::WaitingForDraw || !FindAlive("Draw")) return 0;
    poker::Hand& hand = poker::DealingSystem::instance->GetHand(0);
    const HoldWorth::Hold hold = ChooseHold();
    for (int slot = 0; slot < poker::cardsInHand; ++slot) {
        const bool isWanted = hold >> slot & 1;
        if (isWanted != hand.GetCard(slot)->IsHeld()) hand.Click(slot);
    }
    // A feature may have begun with the holds.
    if (engine::Button* draw = FindAlive("Draw")) draw->Click();
    return 0;
}

std::map<std::string, int> PokerPlayer::Choices() const { return choices; }

// Holds, and what they return.

const poker::Paytable& PokerPlayer::Table() { return *PokerTable::GetActivePaytable(); }
const poker::Bet& PokerPlayer::PlacedBet() { return poker::BettingSystem::instance->GetBet(); }
std::array<int, 5> PokerPlayer::DealtCards() { return poker::DealingSystem::instance->GetHand(0).GetCodes(); }

poker::Paytable::Rows PokerPlayer::RowsInForce() const { return Table().GetValues(Table().TableFor(0)); }

int PokerPlayer::PayFor(HandResultType result) const {
    return poker::DealingSystem::instance->GetHand(0).PayFor(result);
}

const poker::HoldWorth& PokerPlayer::Worth() {
    if (!weighed || weighedTable != &Table() || weighedBet != PlacedBet()) {
        weighedTable = &Table();
        weighedBet = PlacedBet();
        Weigh(weighed.emplace(RowsInForce(), Table().GetGameType()));
    }
    return *weighed;
}

void PokerPlayer::Weigh(HoldWorth& worth) {
    std::array<int, poker::handResultCount> pays{};
    for (const HandResultType result : worth.Results())
        if (result != HandResultType::Nothing) pays[static_cast<size_t>(result)] = PayFor(result);
    worth.SetPays([&](HandResultType result, std::span<const int> cards) {
        return pays[static_cast<size_t>(result)] + Prize(result, cards);
    });
}

poker::HoldWorth::Hold PokerPlayer::ChooseHold() { return Worth().Best(DealtCards()).hold; }

double PokerPlayer::ReturnOf(double creditsOfHand) {
    return creditsOfHand * PlacedBet().HandsPlayed() * PlacedBet().lines /
           poker::BettingSystem::instance->GetTotalBet();
}

double PokerPlayer::WorkOutReturn() { return ReturnOf(Worth().Average()); }
