// What earns Cindrel Deluxe's wheel, and the bonus game on each of its segments: many hands that hold the
// same cards, and pay for how many of them end in a certain way.
#pragma once

#include <optional>
#include <span>
#include <string_view>
#include <vector>

#include "poker/cards/Card.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker {

// Whether a dealt result with this many wild deuces earns the wheel. With none, whether the row can earn it
// at all.
bool IsEvalEligibleForBonus(HandResultType result, int wildDeuces = 0);

struct CindrelDeluxePreset {
    struct Kind {
        std::string_view name;
        bool (*counts)(HandResultType);
    };
    struct Row {
        int from;  // this many hands or more, up to the next row's
        int win;
    };
    struct Category {
        Kind kind;
        std::vector<Row> rows;  // rising
    };
    struct Place {
        size_t category, row;
        bool operator==(const Place&) const = default;
    };

    int weight;
    int hands;
    std::vector<Card> held;            // from the left
    std::vector<Category> categories;  // the first begins at no hands, so every game pays

    // The first category that counts the result.
    std::optional<size_t> CategoryOf(HandResultType result) const;
    // The only row that pays, given how many hands each category has counted: the highest one reached, in the
    // last category that has reached any.
    Place PayingRow(std::span<const int> tallies) const;
    int WinAt(Place place) const { return categories[place.category].rows[place.row].win; }
};

// The bonus games, by segment.
const std::vector<CindrelDeluxePreset>& CindrelDeluxePresets();

}  // namespace casino::poker
