#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/bonuses/tolvane/BonusDeck.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class TolvanePlayer : public PokerPlayer {
    double Prize(HandResultType, std::span<const int> cards) const override {
        std::array<int, ranksInSuit> ofRank{};
        for (const int code : cards)
            if (const int rank = code % ranksInSuit;
                ++ofRank[rank] == 4 && BettingSystem::instance->IsBonusBetActive(0))
                return AveragePick() * (rank == C_A ? 3 : rank <= C_4 ? 2 : 1);
        return 0;
    }

    static double AveragePick() {
        double sum = 0;
        for (const Card& card : BonusDeck::Deck())
            sum += BonusDeck::GetCredits(card.GetValue(), Table().GetGameType());
        return sum / BonusDeck::size;
    }
};

REGISTER_PLAYER(TolvanePlayer, Game::Tolvane);

}  // namespace
}  // namespace casino::poker
