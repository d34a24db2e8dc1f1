#include "poker/games/wheels/lindmere/LindmerePays.h"

#include "engine/core/Fields.h"
#include "poker/framework/guides/GameTypeSpecific.h"

namespace casino::poker {

REGISTER_COMPONENT(LindmerePaytable);
REGISTER_COMPONENT(LindmereSeePays);

namespace {

// Where three eights, their full house, four and five eights go, one after the other.
std::vector<int> PlacesOfEights(GameType type) {
    switch (type) {
        case GameType::Jacks:
        case GameType::BonusDeluxe:
            return {8, 4, 2};
        case GameType::Bonus:
        case GameType::DoubleBonus:
            return {10, 6, 2};
        case GameType::DoubleDoubleBonus:
        case GameType::TripleDoubleBonus:
            return {12, 8, 2};
        case GameType::Deuces:
            return {12, 7, 5, 3};
        case GameType::DeucesWildBonus:
            return {14, 10, 8, 4};
        default:
            return {};
    }
}

}  // namespace

void LindmerePaytable::Describe(engine::Fields& fields) {
    CustomPaytableWithInsertions::Describe(fields);
    fields("deucesInsertions", deucesInsertions);
}

void LindmerePaytable::SetValues() {
    using enum HandResultType;
    if (AreDeucesWild(*this)) bonusPaytableInsertions = deucesInsertions;
    CustomPaytableWithInsertions::SetValues();
    constexpr HandResultType eights[]{ThreeEights, FullHouseWithThreeEights, FourEights, FiveEights};
    const std::vector<int> places = PlacesOfEights(GetGameType());
    for (size_t move = 0; move < places.size(); ++move) InsertEvalInBonusTable(eights[move], places[move]);
}

void LindmerePaytable::InsertEvalInBonusTable(HandResultType result, int index) {
    std::vector<PaytableValue>& rows = bonusPaytableValues;
    const auto found = std::ranges::find(rows, result, &PaytableValue::eval);
    if (found == rows.end()) return;
    const PaytableValue row = *found;
    rows.erase(found);
    rows.insert(rows.begin() + std::min<ptrdiff_t>(index, std::ssize(rows)), row);
}

}  // namespace casino::poker
