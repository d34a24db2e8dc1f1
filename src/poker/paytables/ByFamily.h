// What a game has of its own for each pay table: weights, prizes, changed rows.
//
//     const ByFamily<Odds> odds{{{F0SF0, F0SF1}, {369, 999}},
//                               {{F9SF2}, {449, 999}}};
//     odds.Of(paytable.family)
#pragma once

#include <algorithm>
#include <initializer_list>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/EnumName.h"
#include "foundation/catalogue/GameFamily.h"

namespace casino::poker {

template <class Data>
class ByFamily {
public:
    struct Entry {
        std::vector<GameFamily> families;
        Data data;
    };

    ByFamily(std::initializer_list<Entry> all) : entries(all) {}

    // Null for a family that has none.
    const Data* Find(GameFamily family) const {
        for (const Entry& entry : entries)
            if (std::ranges::find(entry.families, family) != entry.families.end()) return &entry.data;
        return nullptr;
    }

    const Data& Of(GameFamily family) const {
        if (const Data* data = Find(family)) return *data;
        throw std::out_of_range("This game has no numbers for " + std::string(engine::EnumName(family)));
    }

private:
    std::vector<Entry> entries;
};

}  // namespace casino::poker
