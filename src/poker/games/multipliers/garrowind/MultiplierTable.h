// The weighted lists from which Garrowind draws its multiplier: a row for the highest suit among the dealt
// aces, and in it a cell for their number. Each further ace drops the first entry of the row's list.
#pragma once

#include <array>
#include <span>

#include "foundation/catalogue/GameFamily.h"

namespace casino::poker::garrowind {

struct Cell {
    std::span<const int> SourceVals, SourceWeights;  // empty for a blank cell

    // The sum of the weights.
    int GetLength() const;
    // The value at i, if each were listed as often as its weight says; -1 beyond the end.
    int GetValue(int i) const;
    // A value drawn at random.
    int GetValue() const;
    double GetAverage() const;
};

struct Row {
    std::array<int, 6> values;
    std::array<int, 6> weights{2, 3, 2, 1, 1, 1};
};

struct MultiplierTable {
    std::array<Row, 4> CellData;  // clubs, diamonds, hearts, spades

    // None for a family that the game does not offer.
    static const MultiplierTable* Of(GameFamily family);

    // Blank where that number of aces cannot have that suit as its highest.
    Cell GetCell(int aces, int highestSuit) const;
    int GetHighest() const { return CellData.back().values.back(); }
    // The average over all deals with an ace.
    double GetAverage() const;
};

}  // namespace casino::poker::garrowind
