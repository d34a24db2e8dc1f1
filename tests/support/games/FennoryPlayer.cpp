#include "engine/play/Driver.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/bonuses/fennory/KenoManager.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class FennoryPlayer : public PokerPlayer {
    void Prepare(const Stake& stake) override {
        PokerPlayer::Prepare(stake);
        if (!KenoManager::instance->HasEnoughMarks()) Mark(KenoConfig::maximumSpots);
    }

    void Mark(int count) override {
        if (count < KenoConfig::minimumSpots || count > KenoConfig::maximumSpots)
            throw engine::DriverFailure("this game takes 2 to 10 marks");
        KenoManager::instance->Erase();
        for (int number = 1; number <= count; ++number) KenoManager::instance->SelectBall(number);
    }

    void PlaceSideBet(int credits) override {
        if (credits != 0 && std::ranges::count(KenoManager::instance->Config().Bets(), credits) == 0)
            throw engine::DriverFailure("this game has no such side bet");
        Bet bet = BettingSystem::instance->Ladder().BetMax();
        bet.fixedBonus = credits;
        BettingSystem::instance->SetBet(bet);
    }

    void ForceFeature() override {
        PokerPlayer::ForceFeature();
        KenoManager::instance->forcedBalls.Force({1, 2, 3, 4, 5});
    }

    // The balls do not depend on the cards, so the best holds stay what they are.
    double WorkOutReturn() override {
        const KenoManager& keno = *KenoManager::instance;
        const int marked = keno.HasEnoughMarks() ? keno.Marked() : KenoConfig::maximumSpots;
        double multiplier = 1, pay = 0;
        for (const PayTableEntry& entry : keno.Config().GetPayTable(KenoManager::KenoBet(), marked)) {
            const double chance = Ways(20, entry.hits) * Ways(60, marked - entry.hits) / Ways(80, marked);
            multiplier += chance * (entry.multiply - 1);
            pay += chance * entry.pays;
        }
        return PokerPlayer::WorkOutReturn() * multiplier + pay / PlacedBet().Total();
    }

    // The keno card pays the same beside every pay table.
    std::vector<Stake> LowerStakes() override {
        std::vector<Stake> stakes;
        for (const int bet : KenoManager::instance->Config().Bets())
            for (int marks = KenoConfig::minimumSpots; marks <= KenoConfig::maximumSpots; ++marks)
                stakes.push_back({.picks = marks, .paytable = "F0SF0", .side = bet});
        return stakes;
    }

    static double Ways(int among, int chosen) {
        double ways = 1;
        for (int taken = 0; taken < chosen; ++taken) ways = ways * (among - taken) / (taken + 1);
        return ways;
    }
};

REGISTER_PLAYER(FennoryPlayer, Game::Fennory);

}  // namespace
}  // namespace casino::poker
