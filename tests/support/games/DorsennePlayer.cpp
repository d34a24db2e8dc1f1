#include <map>

#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/multipliers/dorsenne/DorsenneRules.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class DorsennePlayer : public PokerPlayer {
    // A game's box has had its additions from the three deals before it, and none from its own.
    double WorkOutReturn() override {
        const BettingSystem& bets = *BettingSystem::instance;
        if (!bets.IsBonusBetActive()) return PokerPlayer::WorkOutReturn();
        std::map<dorsenne::Additions, double> chances;
        Worth().ForEachDeal([&](const HoldWorth::Deal& deal) {
            chances[dorsenne::ForDeal(deal.result, deal.cards, bets.doesUseWildcards())] += deal.chance;
        });
        double averageBox = 0;
        for (const auto& [last, ofLast] : chances)
            for (const auto& [second, ofSecond] : chances)
                for (const auto& [third, ofThird] : chances)
                    averageBox +=
                        ofLast * ofSecond * ofThird * dorsenne::Raised(1, last[0] + second[1] + third[2]);
        return PokerPlayer::WorkOutReturn() * averageBox;
    }
};

REGISTER_PLAYER(DorsennePlayer, Game::Dorsenne);

}  // namespace
}  // namespace casino::poker
