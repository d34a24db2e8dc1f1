#include <bit>

#include "poker/games/stacks/tavrinhigh/TavrinHighRules.h"
#include "support/BestHoldPlayer.h"

namespace casino::poker {
namespace {

class TavrinHighPlayer : public BestHoldPlayer {
    void ForceFeature() override {
        ForceDeal(AreDeucesWild(Table().GetGameType()) ? "2c 2d 2h 7s Kc" : "Ac Ad Ah 7s 9c");
    }

    // The stack's worth is shared among the main hands.
    HoldWorth::Choice BestHold(HoldWorth::Cards dealt) override {
        const HoldWorth& worth = Worth();
        const GameType type = Table().GetGameType();
        const int rank = AreDeucesWild(type) ? C_2 : C_A, mainHands = PlacedBet().HandsPlayed();
        HoldWorth::Worths worths = worth.Of(dealt);
        HoldWorth::Hold triggers = 0;
        for (int slot = 0; slot < handSize; ++slot)
            if (dealt[slot] % ranksInSuit == rank) triggers |= 1u << slot;
        const int held = std::popcount(triggers), bonusHands = GetBonusHandsForHeld(type, held);
        if (bonusHands == 0 || PlacedBet().hands.front().bonus == 0) return HoldWorth::BestOf(worths);

        // One hand's worth, by the trigger cards that it begins with.
        std::array<double, 5> worthWith{};
        worthWith[held] = worths[triggers];
        worthWith[4] = WorthOfFour(worth, dealt, rank);
        for (int card = rank; held == 2 && card < cardsInPack; card += ranksInSuit)
            if (std::ranges::count(dealt, card) == 0) worthWith[3] += worth.Of(dealt, {card})[triggers] / 2;
        const std::array<double, 5> hands = HandsWith(held, mainHands + bonusHands);
        worths[triggers] = std::inner_product(hands.begin(), hands.end(), worthWith.begin(), 0.0) / mainHands;
        return HoldWorth::BestOf(worths);
    }

    double WorthOfFour(const HoldWorth& worth, HoldWorth::Cards dealt, int rank) const {
        double sum = 0, kickers = 0;
        for (int kicker = 0; kicker < cardsInPack; ++kicker) {
            if (kicker % ranksInSuit == rank || std::ranges::count(dealt, kicker) > 0) continue;
            sum += PayFor(worth.ResultOf(std::array{rank, rank + 13, rank + 26, rank + 39, kicker}));
            ++kickers;
        }
        return sum / kickers;
    }

    // How many hands of a stack begin with two, three and four trigger cards, on average.
    static std::array<double, 5> HandsWith(int held, int stack) {
        constexpr double bothOfTwo = 3.0 * 2 / (47 * 46), oneOfTwo = 2 * 3.0 / 47 - 2 * bothOfTwo;
        const double lastOne = 2.0 / (held == 2 ? 46 : 47);
        std::array<double, 5> chance{}, hands{};
        chance[held] = 1;
        for (int hand = 0; hand < stack; ++hand) {
            for (int count = 2; count <= 4; ++count) hands[count] += chance[count];
            chance[4] += chance[3] * lastOne + chance[2] * bothOfTwo;
            chance[3] += chance[2] * oneOfTwo - chance[3] * lastOne;
            chance[2] *= 1 - oneOfTwo - bothOfTwo;
        }
        return hands;
    }
};

REGISTER_PLAYER(TavrinHighPlayer, Game::TavrinHigh);

}  // namespace
}  // namespace casino::poker
