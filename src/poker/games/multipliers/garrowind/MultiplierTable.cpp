#include "poker/games/multipliers/garrowind/MultiplierTable.h"

#include <numeric>

#include "engine/core/Random.h"
#include "foundation/WeightedValuePicker.h"
#include "poker/cards/Choose.h"
#include "poker/paytables/ByFamily.h"

namespace casino::poker::garrowind {

namespace {

using enum GameFamily;

constexpr Row Clubs(std::array<int, 6> values) { return {values, {1, 2, 2, 3, 1, 1}}; }

constexpr Row lowHearts{{2, 3, 3, 4, 5, 6}}, highHearts{{3, 3, 3, 4, 5, 6}};
constexpr Row lowSpades{{4, 4, 5, 6, 7, 10}}, highSpades{{4, 5, 5, 6, 7, 10}},
    spadesToSeven{{4, 4, 5, 6, 7, 7}};

// clang-format off
constexpr MultiplierTable
    bonusDeluxe{{Clubs({2, 2, 3, 3, 4, 4}), {{2, 3, 4, 4, 5, 5}}, {{3, 3, 4, 4, 5, 6}}, lowSpades}},
    doubleDouble{{Clubs({2, 2, 2, 2, 3, 4}), {{2, 2, 2, 3, 4, 5}}, lowHearts, lowSpades}},
    deuces{{Clubs({2, 3, 3, 3, 4, 4}), {{3, 3, 4, 4, 5, 5}}, {{3, 4, 5, 5, 6, 6}}, highSpades}},
    deucesBonus{{Clubs({2, 3, 3, 3, 4, 4}), {{2, 3, 4, 5, 5, 5}}, {{3, 3, 4, 5, 6, 6}}, highSpades}};

const ByFamily<MultiplierTable> multiplierTables{
    {{F0SF4},   {{Clubs({2, 2, 3, 3, 3, 4}), {{3, 3, 3, 4, 4, 5}}, highHearts, highSpades}}},
    {{F0SF3},   {{Clubs({2, 3, 3, 3, 4, 4}), {{2, 3, 4, 4, 5, 5}}, lowHearts, lowSpades}}},
    {{F0SF2},   {{Row{{2, 2, 2, 3, 4, 4}, {3, 4, 6, 3, 2, 2}}, {{3, 3, 3, 3, 4, 5}}, highHearts, highSpades}}},
    {{F1SF2},   {{Clubs({2, 3, 3, 3, 4, 4}), {{2, 3, 3, 4, 4, 5}}, lowHearts, lowSpades}}},
    {{F1SF200}, {{Clubs({2, 2, 3, 3, 4, 4}), {{2, 3, 3, 4, 4, 5}}, lowHearts, lowSpades}}},
    {{F1SF1},   {{Clubs({2, 2, 3, 3, 3, 4}), {{2, 3, 3, 4, 4, 5}}, lowHearts, lowSpades}}},
    {{F2SF2, F2SF3}, bonusDeluxe},
    {{F3SF2},   {{Clubs({2, 2, 3, 3, 3, 4}), {{2, 2, 3, 4, 4, 5}}, lowHearts, lowSpades}}},
    {{F3SF3},   {{Clubs({2, 2, 3, 3, 3, 4}), {{2, 2, 3, 3, 4, 5}}, highHearts, lowSpades}}},
    {{F3SF300}, {{Clubs({2, 2, 3, 3, 3, 4}), {{2, 2, 3, 3, 4, 5}}, lowHearts, lowSpades}}},
    {{F4SF2, F4SF3, F4SF4, F4SF300}, doubleDouble},
    {{F4SF200}, {{Clubs({2, 2, 2, 2, 3, 4}), {{2, 2, 2, 3, 4, 5}, {1, 4, 2, 1, 1, 1}},
                {lowHearts.values, {3, 3, 2, 1, 1, 1}}, {lowSpades.values, {1, 3, 2, 1, 1, 1}}}}},
    {{F7SF2_400800}, {{Clubs({2, 2, 2, 2, 3, 4}), {{2, 2, 3, 3, 4, 5}}, {{2, 2, 3, 4, 5, 6}}, spadesToSeven}}},
    {{F7SF3_400800}, {{Clubs({2, 2, 2, 2, 3, 4}), {{2, 2, 3, 3, 4, 5}, {10, 19, 6, 5, 5, 5}},
                     {{2, 2, 3, 4, 5, 6}}, spadesToSeven}}},
    {{F9SF3, F9SF5, F9SF6, F9SF300}, deuces},
    {{F10SF2, F10SF3}, deucesBonus},
    {{F10SF200}, {{Clubs({2, 3, 3, 3, 4, 4}), {{2, 3, 4, 5, 5, 5}}, {{2, 3, 4, 5, 6, 6}}, highSpades}}},
};
// clang-format on

}  // namespace

int Cell::GetLength() const { return std::accumulate(SourceWeights.begin(), SourceWeights.end(), 0); }

int Cell::GetValue(int i) const {
    const int entry = IndexByWeight(SourceWeights, i);
    return entry < 0 ? -1 : SourceVals[entry];
}

int Cell::GetValue() const { return GetValue(engine::TheRandom().Range(0, GetLength())); }

double Cell::GetAverage() const { return AverageByWeight(SourceVals, SourceWeights); }

const MultiplierTable* MultiplierTable::Of(GameFamily family) { return multiplierTables.Find(family); }

Cell MultiplierTable::GetCell(int aces, int highestSuit) const {
    if (aces < 1 || aces > highestSuit + 1) return {};
    const Row& row = CellData.at(static_cast<size_t>(highestSuit));
    return {std::span(row.values).subspan(aces - 1), std::span(row.weights).subspan(aces - 1)};
}

double MultiplierTable::GetAverage() const {
    double sum = 0, allDeals = 0;
    for (int suit = 0; suit < std::ssize(CellData); ++suit) {
        for (int aces = 1; aces <= suit + 1; ++aces) {
            // The other aces are of lower suits, and the other cards any of the 48.
            const auto deals = static_cast<double>(choose[suit][aces - 1] * choose[48][handSize - aces]);
            sum += deals * GetCell(aces, suit).GetAverage();
            allDeals += deals;
        }
    }
    return sum / allDeals;
}

}  // namespace casino::poker::garrowind
