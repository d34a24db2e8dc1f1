#include <bit>

#include "poker/cards/Choose.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/stacks/tavrin/TavrinVerticalPayTable.h"
#include "support/BestHoldPlayer.h"

namespace casino::poker {
namespace {

// What a column pays on average. Its five cards come from five packs, each without the dealt cards: so it is
// all columns, less those that have a dealt card in them, by inclusion and exclusion.
class ColumnWorth {
public:
    explicit ColumnWorth(const TavrinVerticalPayTable& table) : pays(table) {
        for (int size = 0; size <= handSize; ++size) paidWith[size].resize(choose[cardsInPack][size]);
        std::array<int, handSize> column{};
        AddColumns(column, 0);
    }

    bool IsOf(const TavrinVerticalPayTable& table) const { return &table == &pays; }

    double After(HoldWorth::Cards dealt) const {
        std::array<int, handSize> cards;
        std::ranges::partial_sort_copy(dealt, cards);
        double sum = 0;
        ForEachSubset(cards,
                      [&](int size, int place) { sum += (size % 2 ? -1 : 1) * paidWith[size][place]; });
        return sum / std::pow(cardsInPack - handSize, handSize);
    }

private:
    // Every rising column stands for all its orders.
    void AddColumns(std::array<int, handSize>& column, int filled) {
        if (filled < handSize) {
            for (column[filled] = filled > 0 ? column[filled - 1] : 0; column[filled] < cardsInPack;
                 ++column[filled])
                AddColumns(column, filled + 1);
            return;
        }
        const TavrinVerticalWin* row = pays.Read(column);
        if (!row) return;
        std::array<int, handSize> different{};
        size_t count = 0;
        int orders = 120, run = 0;
        for (const int card : column) {
            if (count == 0 || card != different[count - 1]) {
                different[count++] = card;
                run = 0;
            }
            orders /= ++run;
        }
        ForEachSubset(std::span(different).first(count),
                      [&](int size, int place) { paidWith[size][place] += orders * row->Win; });
    }

    // Visits each subset of some rising cards by its size and its place among the sets of that size, as
    // Choose.h numbers them.
    static void ForEachSubset(std::span<const int> cards, auto visit) {
        int places[HoldWorth::holdCount]{}, sizes[HoldWorth::holdCount]{}, count = 1;
        visit(0, 0);
        for (const int card : cards) {
            for (int without = 0; without < count; ++without) {
                const int size = sizes[count + without] = sizes[without] + 1;
                visit(size, places[count + without] = places[without] + static_cast<int>(choose[card][size]));
            }
            count *= 2;
        }
    }

    const TavrinVerticalPayTable& pays;
    std::array<std::vector<double>, handSize + 1> paidWith;  // the pays of all columns that contain the set
};

class TavrinPlayer : public BestHoldPlayer {
    // A low pair leaves three columns, and one of them mostly wins.
    void ForceFeature() override { ForceDeal("3c 3d 4h 5s 9c"); }

    // Each of the five hands has a fifth of the columns' worth.
    HoldWorth::Choice BestHold(HoldWorth::Cards dealt) override {
        HoldWorth::Worths worths = Worth().Of(dealt);
        if (PlacedBet().hands.front().bonus == 0) return HoldWorth::BestOf(worths);
        const auto& pays = TavrinVerticalPayTable::Of(Table().GetGameType());
        if (!columns || !columns->IsOf(pays)) columns.emplace(pays);
        const double column = columns->After(dealt) / handSize;
        std::array<double, handSize + 1> byHeld;
        for (int held = 0; held <= handSize; ++held)
            byHeld[held] = (handSize - held) * TavrinVerticalPayTable::AverageMultiplier(held) * column;
        for (HoldWorth::Hold hold = 0; hold < HoldWorth::holdCount; ++hold)
            worths[hold] += byHeld[std::popcount(hold)];
        return HoldWorth::BestOf(worths);
    }

    std::optional<ColumnWorth> columns;
};

REGISTER_PLAYER(TavrinPlayer, Game::Tavrin);

}  // namespace
}  // namespace casino::poker
