#include "keno/core/KenoPaytable.h"

#include <algorithm>
#include <initializer_list>

#include "engine/EnumName.h"
#include "engine/Log.h"

namespace casino::keno {

namespace {

using Key = KenoPaytable::Key;
using Pays = KenoPaytable::Pays;

struct Row {
    int spots;
    std::array<int, KenoPaytable::maxSpots> pays;  // for 1, 2, ... hits
};

constexpr Pays With(Pays pays, std::initializer_list<Row> rows) {
    for (const Row& row : rows) pays[static_cast<size_t>(row.spots - 1)] = row.pays;
    return pays;
}

// Numbers of spots that are not listed pay nothing.
constexpr Pays Rows(std::initializer_list<Row> rows) { return With({}, rows); }

constexpr Pays classic = Rows({
    {2, {0, 15}},
    {3, {0, 2, 48}},
    {4, {0, 2, 5, 100}},
    {5, {0, 0, 3, 13, 838}},
    {6, {0, 0, 3, 4, 75, 1660}},
    {7, {0, 0, 1, 2, 22, 422, 7000}},
    {8, {0, 0, 0, 2, 13, 100, 1670, 10000}},
    {9, {0, 0, 0, 1, 6, 44, 362, 4700, 10000}},
    {10, {0, 0, 0, 0, 5, 24, 146, 1000, 4500, 10000}},
});
constexpr Pays faldorn = Rows({
    {2, {0, 11}},
    {3, {0, 3, 18}},
    {4, {0, 1, 5, 81}},
    {5, {0, 1, 2, 15, 75}},
    {6, {0, 0, 2, 6, 77, 150}},
    {7, {0, 0, 1, 3, 14, 300, 1000}},
    {8, {0, 0, 1, 2, 5, 77, 200, 1000}},
    {9, {0, 0, 0, 1, 6, 50, 166, 500, 1000}},
    {10, {0, 0, 0, 1, 5, 10, 90, 275, 500, 1000}},
});
constexpr Pays nesbryn = Rows({
    {2, {1, 6}},
    {3, {0, 2, 28}},
    {4, {0, 1, 6, 55}},
    {5, {0, 1, 2, 11, 100}},
    {6, {0, 0, 2, 7, 35, 160}},
    {7, {0, 0, 1, 4, 14, 75, 200}},
    {8, {0, 0, 1, 2, 6, 26, 100, 500}},
    {9, {0, 0, 0, 2, 5, 16, 60, 200, 1000}},
    {10, {0, 0, 0, 1, 4, 9, 25, 120, 500, 1000}},
});
constexpr Pays yselde = Rows({
    {3, {0, 3, 33}},
    {4, {0, 1, 12, 47}},
    {5, {0, 1, 4, 15, 125}},
    {6, {0, 0, 4, 7, 38, 200}},
    {7, {0, 0, 2, 7, 15, 43, 400}},
    {8, {0, 0, 1, 5, 10, 20, 130, 800}},
    {9, {0, 0, 1, 3, 5, 14, 44, 300, 2000}},
    {10, {0, 0, 0, 3, 5, 10, 20, 100, 500, 2500}},
});
constexpr Pays korvelle = Rows({
    {2, {0, 15}},
    {3, {0, 2, 46}},
    {4, {0, 2, 5, 91}},
    {5, {0, 0, 3, 12, 810}},
    {6, {0, 0, 3, 4, 70, 1600}},
    {7, {0, 0, 1, 2, 21, 400, 7000}},
    {8, {0, 0, 0, 2, 12, 98, 1652, 10000}},
    {9, {0, 0, 0, 1, 6, 44, 335, 4700, 10000}},
    {10, {0, 0, 0, 0, 5, 24, 142, 1000, 4500, 10000}},
});
constexpr Pays abrWay = Rows({
    {2, {1, 10}},
    {4, {0, 2, 6, 74}},
    {6, {0, 0, 3, 4, 58, 1700}},
});
constexpr Pays cdwWay = Rows({
    {3, {0, 2, 48}},
    {6, {0, 0, 3, 4, 75, 1600}},
    {9, {0, 0, 0, 1, 6, 44, 340, 4700, 10000}},
});
constexpr Pays halbrek = Rows({
    {2, {1, 10}},
    {3, {0, 2, 50}},
    {4, {0, 2, 5, 100}},
    {5, {0, 0, 3, 12, 825}},
    {6, {0, 0, 3, 4, 68, 1600}},
    {7, {0, 0, 1, 2, 20, 400, 7000}},
    {9, {0, 0, 0, 1, 6, 44, 326, 4700, 10000}},
});
constexpr Pays halvessa = Rows({
    {3, {0, 3, 19}},
    {4, {0, 1, 5, 45}},
    {5, {0, 0, 3, 24, 240}},
    {6, {0, 0, 2, 5, 42, 410}},
    {7, {0, 0, 1, 3, 7, 118, 500}},
    {8, {0, 0, 0, 3, 10, 65, 250, 1000}},
    {9, {0, 0, 0, 2, 5, 12, 108, 200, 1000}},
    {10, {0, 0, 0, 1, 3, 5, 35, 206, 1000, 2000}},
});
constexpr Pays faldornPlus = Rows({
    {2, {1, 3}},
    {3, {0, 2, 22}},
    {4, {0, 1, 4, 61}},
    {5, {0, 1, 2, 6, 118}},
    {6, {0, 0, 1, 6, 57, 500}},
    {7, {0, 0, 1, 3, 14, 106, 1000}},
    {8, {0, 0, 1, 2, 5, 22, 250, 2000}},
    {9, {0, 0, 0, 2, 4, 19, 132, 500, 2000}},
    {10, {0, 0, 0, 1, 2, 12, 65, 250, 1000, 2000}},
});
constexpr Pays zorvath = Rows({
    {2, {1, 6}},
    {3, {0, 3, 21}},
    {4, {0, 1, 6, 58}},
    {5, {0, 1, 2, 12, 100}},
    {6, {0, 0, 2, 8, 24, 150}},
    {7, {0, 0, 1, 5, 8, 65, 250}},
    {8, {0, 0, 1, 2, 5, 27, 92, 500}},
    {9, {0, 0, 0, 2, 5, 12, 45, 180, 1000}},
    {10, {0, 0, 0, 1, 3, 9, 27, 80, 400, 1000}},
});
constexpr Pays zpKeno = Rows({
    {3, {1, 2, 15}},
    {4, {0, 2, 5, 99}},
    {5, {0, 1, 3, 11, 458}},
    {6, {0, 1, 2, 4, 48, 800}},
    {7, {0, 0, 1, 2, 38, 375, 2000}},
    {8, {0, 0, 1, 2, 10, 110, 700, 2000}},
});
constexpr Pays pslKeno = Rows({
    {2, {0, 15}},
    {3, {0, 2, 45}},
    {4, {0, 2, 5, 85}},
    {5, {0, 0, 3, 13, 765}},
    {6, {0, 0, 3, 4, 77, 1250}},
    {7, {0, 0, 1, 2, 28, 437, 2500}},
    {8, {0, 0, 0, 2, 12, 107, 1600, 2500}},
});
constexpr Pays ambrevo = Rows({
    {2, {0, 23}},
    {3, {0, 5, 44}},
    {4, {0, 3, 10, 75}},
    {5, {0, 1, 4, 14, 490}},
    {6, {0, 0, 4, 7, 48, 1200}},
    {7, {0, 0, 1, 2, 18, 290, 5000}},
    {8, {0, 0, 1, 2, 10, 70, 600, 7000}},
    {9, {0, 0, 0, 1, 5, 40, 200, 2000, 7000}},
    {10, {0, 0, 0, 1, 5, 18, 90, 250, 2000, 7000}},
});
constexpr Pays cavrelle = With(classic, {{8, {0, 0, 0, 2, 13, 100, 1760, 10000}}});
constexpr Pays korvelleFaldorn = With(faldorn, {{10, {0, 0, 0, 1, 5, 10, 90, 265, 500, 1000}}});

constexpr KenoPaytable paytables[] = {
    {Key::Classic, classic},
    {Key::Faldorn, faldorn},
    {Key::Nesbryn, nesbryn},
    {Key::Yselde, yselde},
    {Key::Korvelle, korvelle},
    {Key::Cavrelle, cavrelle},
    {Key::ABRWay, abrWay},
    {Key::CDWWay, cdwWay},
    {Key::Halbrek, halbrek},
    {Key::Halvessa, halvessa},
    {Key::FaldornPlus, faldornPlus},
    {Key::Zorvath, zorvath},
    {Key::KorvelleFaldorn, korvelleFaldorn},
    {Key::KorvelleHalvessa, halvessa},
    {Key::KorvelleFaldornPlus, faldornPlus},
    {Key::OBClassic_Sorrelin, classic},
    {Key::OBClassic_Wendaro, classic},
    {Key::OBClassic_Tamberlo, classic},
    {Key::OBFaldorn_Sorrelin, faldorn},
    {Key::OBFaldorn_Wendaro, faldorn},
    {Key::OBFaldorn_Tamberlo, faldorn},
    {Key::OBHalvessa_Sorrelin, halvessa},
    {Key::OBHalvessa_Wendaro, halvessa},
    {Key::OBHalvessa_Tamberlo, halvessa},
    {Key::ZPKeno, zpKeno},
    {Key::PSLKeno, pslKeno},
    {Key::Ambrevo, ambrevo},
};

}  // namespace

const KenoPaytable* KenoPaytableValues::GetPaytable(Key key) {
    const auto found = std::ranges::find(paytables, key, &KenoPaytable::key);
    if (found != std::end(paytables)) return &*found;
    engine::log::Error("No paytable found for {}", engine::EnumName(key));
    return nullptr;
}

std::span<const int> KenoPaytable::GetWinsForPick(int picks) const {
    const int index = std::max(picks - 1, 0);
    if (index < maxSpots)
        return std::span(pays[static_cast<size_t>(index)]).first(static_cast<size_t>(index + 1));
    engine::log::Error("Not enough win rows - {}", index);
    static constexpr int nothing[] = {0};
    return nothing;
}

int KenoPaytable::GetWin(int picks, int hits) const {
    const std::span<const int> row = GetWinsForPick(picks);
    return hits >= 1 && hits <= std::ssize(row) ? row[static_cast<size_t>(hits - 1)] : 0;
}

int KenoPaytable::GetLowestPayingHits(int picks) const {
    const std::span<const int> row = GetWinsForPick(picks);
    const auto first = std::ranges::find_if(row, [](int pay) { return pay > 0; });
    return first == row.end() ? 0 : static_cast<int>(first - row.begin()) + 1;
}

}  // namespace casino::keno
