// What a keno game pays: for every number of spots picked and of hits among them, the credits won for one
// credit bet.
#pragma once

#include <array>
#include <span>

namespace casino::keno {

class KenoPaytable {
public:
    // clang-format off
    enum class Key : uint8_t {
        Classic, Faldorn, Nesbryn, Yselde, Korvelle, Cavrelle, ABRWay, CDWWay, Halbrek, Halvessa, FaldornPlus,
        Zorvath, KorvelleFaldorn, KorvelleHalvessa, KorvelleFaldornPlus, OBClassic_Sorrelin, OBClassic_Wendaro,
        OBClassic_Tamberlo, OBFaldorn_Sorrelin, OBFaldorn_Wendaro, OBFaldorn_Tamberlo, OBHalvessa_Sorrelin,
        OBHalvessa_Wendaro, OBHalvessa_Tamberlo, ZPKeno, PSLKeno, Ambrevo
    };
    // clang-format on
    static constexpr int maxSpots = 10;
    // The row for n spots stands at n - 1, the pay for h hits in it at h - 1.
    using Pays = std::array<std::array<int, maxSpots>, maxSpots>;

    constexpr KenoPaytable(Key key, const Pays& pays) : key(key), pays(pays) {}

    const Key key;

    // The pays for 1, 2, ... hits on that many spots; a single 0 for more spots than there are rows.
    std::span<const int> GetWinsForPick(int picks) const;
    int GetWin(int picks, int hits) const;
    // The fewest hits that pay anything on that many spots; 0 when none does.
    int GetLowestPayingHits(int picks) const;

private:
    const Pays pays;
};

class KenoPaytableValues {
public:
    // Null, and a line in the log, for a key without a table.
    static const KenoPaytable* GetPaytable(KenoPaytable::Key key);
};

}  // namespace casino::keno
