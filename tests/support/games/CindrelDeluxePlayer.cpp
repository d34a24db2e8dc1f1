#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/wheels/cindreldeluxe/CindrelDeluxeRules.h"
#include "poker/paytables/PaytableValues.h"
#include "support/PokerPlayer.h"
#include "support/games/FreshDraw.h"

namespace casino::poker {
namespace {

class CindrelDeluxePlayer : public PokerPlayer {
    double WorkOutReturn() override {
        if (!BettingSystem::instance->IsBonusBetActive()) return PokerPlayer::WorkOutReturn();
        const bool isWild = AreDeucesWild(Table().GetGameType());
        const double spins = Worth().Average([&](const HoldWorth::Deal& deal) {
            const auto deuces =
                std::ranges::count(deal.cards, C_2, [](int card) { return card % ranksInSuit; });
            return IsEvalEligibleForBonus(deal.result, isWild ? static_cast<int>(deuces) : 0);
        });
        static const double prize = AveragePrize();
        return PokerPlayer::WorkOutReturn() + spins * prize / PlacedBet().Total();
    }

    static double AveragePrize() {
        const HoldWorth plain(GetPaytable(GameFamily::F0SF0), GameType::Jacks);
        double sum = 0, weights = 0;
        for (const CindrelDeluxePreset& game : CindrelDeluxePresets()) {
            sum += game.weight * AverageWin(game, ChancesOfCategories(game, plain));
            weights += game.weight;
        }
        return sum / weights;
    }

    // For one hand. Nothing was discarded, so it draws from all the other cards.
    static std::array<double, 2> ChancesOfCategories(const CindrelDeluxePreset& game,
                                                     const HoldWorth& plain) {
        std::vector<int> held;
        for (const Card& card : game.held) held.push_back(card.ToEval());
        const auto chanceOf = [&](int category) {
            return AverageFreshDraw(plain, held, [&](HandResultType result) {
                const auto found = game.CategoryOf(result);
                return found && std::cmp_equal(*found, category);
            });
        };
        return {chanceOf(0), chanceOf(1)};
    }

    static double AverageWin(const CindrelDeluxePreset& game, std::array<double, 2> chances) {
        const auto exactly = [](int hits, int tries, double chance) {
            const double ways =
                std::exp(std::lgamma(tries + 1) - std::lgamma(hits + 1) - std::lgamma(tries - hits + 1));
            return ways * std::pow(chance, hits) * std::pow(1 - chance, tries - hits);
        };
        double win = 0;
        for (int first = 0; first <= game.hands; ++first)
            for (int second = 0; first + second <= game.hands; ++second)
                win += exactly(first, game.hands, chances[0]) *
                       exactly(second, game.hands - first, chances[1] / (1 - chances[0])) *
                       game.WinAt(game.PayingRow(std::array{first, second}));
        return win;
    }
};

REGISTER_PLAYER(CindrelDeluxePlayer, Game::CindrelDeluxe);

}  // namespace
}  // namespace casino::poker
