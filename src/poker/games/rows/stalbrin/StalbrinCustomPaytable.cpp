#include "poker/games/rows/stalbrin/StalbrinCustomPaytable.h"

#include <algorithm>

#include "poker/paytables/ByFamily.h"

namespace casino::poker {

REGISTER_COMPONENT(StalbrinCustomPaytable);

namespace {

using enum HandResultType;

// Only a hand that no draw can better may pay 6000, and four aces with 2, 3 or 4 never less than with a face
// card: dealt, these end the round. A full house with two deuces is four of a kind as well, so it goes first.
// clang-format off
const ByFamily<std::vector<StalbrinPaytableValue>> customValues{
    {{GameFamily::F0SF1}, {
        {Stalbrin_FourKind_A,       1000, 6000, FourOfAKind},
        {Stalbrin_FourKind_K,        800, 3000, FourOfAKind},
        {Stalbrin_FourKind_Q,        600, 2000, FourOfAKind},
        {Stalbrin_FourKind_J,        500, 1500, FourOfAKind},
        {Stalbrin_FullHouse_3A,      200,  650, FullHouse},
        {Stalbrin_FullHouse_3K,      150,  500, FullHouse},
        {Stalbrin_FullHouse_3Q,      125,  400, FullHouse},
        {Stalbrin_FullHouse_3J,      100,  300, FullHouse}}},
    {{GameFamily::F4SF2}, {
        {FourOfAKind_AceKicker,     2000, 6000, FourOfAKind_AceKicker},
        {Stalbrin_FourAceswJQK,     2000, 6000, FourOfAKind_Aces},
        {Stalbrin_Four234wJQK,      1000, 4000, FourOfAKind_234},
        {Stalbrin_FourKind5thruK_A, 1000, 4000, FourOfAKind_5ThruK},
        {Stalbrin_FourKind5thruK_K,  800, 3000, FourOfAKind_5ThruK},
        {Stalbrin_FourKind5thruK_Q,  600, 2500, FourOfAKind_5ThruK},
        {Stalbrin_FourKind5thruK_J,  500, 2000, FourOfAKind_5ThruK},
        {Stalbrin_FullHouse_3A,      250,  800, FullHouse},
        {Stalbrin_FullHouse_3K,      175,  600, FullHouse},
        {Stalbrin_FullHouse_3Q,      150,  400, FullHouse},
        {Stalbrin_FullHouse_3J,      125,  300, FullHouse}}},
    {{GameFamily::F9SF2}, {
        {Stalbrin_FourW_A,          3000, 6000, FourW},
        {Stalbrin_FourW_K,          2500, 5000, FourW},
        {Stalbrin_FourW_Q,          2000, 4000, FourW},
        {Stalbrin_FourW_J,          1500, 3000, FourW},
        {Stalbrin_FiveK_A,           700, 3200, FiveK},
        {Stalbrin_FiveK_K,           500, 2800, FiveK},
        {Stalbrin_FiveK_Q,           400, 2400, FiveK},
        {Stalbrin_FiveK_J,           250, 2000, FiveK},
        {Stalbrin_FullHouse_3A,       30,   45, FourOfAKind},
        {Stalbrin_FullHouse_3K,       30,   45, FourOfAKind},
        {Stalbrin_FullHouse_3Q,       30,   45, FourOfAKind},
        {Stalbrin_FullHouse_3J,       30,   45, FourOfAKind}}}};
// clang-format on

}  // namespace

std::span<const StalbrinPaytableValue> StalbrinCustomPaytable::GetCustomValues() const {
    return customValues.Of(family);
}

void StalbrinCustomPaytable::SetValues() {
    Paytable::SetValues();
    std::vector<RowChange> added;
    for (const StalbrinPaytableValue& row : GetCustomValues())
        if (row.eval != row.above) added.push_back({{row.eval}, row.above});
    ChangeRows(PaytableType::Bonus, added);
}

int StalbrinCustomPaytable::CalculateWinnings(HandResultType result, int stake, PaytableType) const {
    const auto rows = GetCustomValues();
    const auto row = std::ranges::find(rows, result, &StalbrinPaytableValue::eval);
    if (stake < firstLevel || row == rows.end()) return Paytable::CalculateWinnings(result, stake);
    return stake < secondLevel ? row->bet6WinValue : row->bet10WinValue;
}

}  // namespace casino::poker
