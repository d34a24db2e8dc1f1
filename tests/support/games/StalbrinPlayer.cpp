// Level 1 bets 6 credits on each hand, level 2 the full 10.
#include "poker/framework/bets/BettingSystem.h"
#include "support/PokerPlayer.h"

namespace casino::poker {

namespace {

class StalbrinPlayer : public PokerPlayer {
    void ForceFeature() override { ForceDeal("7s 7h 7d 7c Kd"); }

    void ChooseLevel(int level) override {
        Bet bet = PlacedBet();
        for (HandBet& hand : bet.hands) hand.bonus = level == 1 ? 1 : 5;
        BettingSystem::instance->SetBet(bet);
    }

    std::vector<Stake> LowerStakes() override {
        std::vector<Stake> stakes;
        for (const Paytable* table : OfferedTables())
            stakes.push_back(
                {.bet = Stake::max, .paytable = std::string(engine::EnumName(table->family)), .level = 1});
        return stakes;
    }
};

REGISTER_PLAYER(StalbrinPlayer, Game::Stalbrin);

}  // namespace

}  // namespace casino::poker
