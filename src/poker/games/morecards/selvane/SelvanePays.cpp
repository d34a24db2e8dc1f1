#include "poker/games/morecards/selvane/SelvanePays.h"

#include "engine/core/Fields.h"
#include "poker/framework/views/IndicatorColor.h"
#include "poker/paytables/ByFamily.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

REGISTER_COMPONENT(SelvanePaytable);
REGISTER_COMPONENT(SelvaneHandGuideBehaviour);
REGISTER_COMPONENT(SelvaneSeePaysTable);

SelvanePaytableData SelvanePaytableData::Of(GameFamily family) {
    using enum GameFamily;
    static const ByFamily<SelvanePaytableData> odds{{{F0SF0}, {369}}, {{F1SF0}, {379}}, {{F2SF0}, {274}},
                                                    {{F3SF1}, {284}}, {{F4SF1}, {259}}, {{F9SF2}, {449}},
                                                    {{F10SF1}, {359}}};
    return odds.Of(family);
}

engine::Color SelvaneColorOf(HandResultType result) {
    return Lerp(IndicatorColor::GetColor(result), engine::white, 0.3f);
}

void SelvanePaytable::SetValues() {
    constexpr PaytableValue fiveDeuces{HandResultType::FiveDeuces, 0, 4000, true},
        fiveOfAKind{HandResultType::FiveK, 0, 2000, true};
    standardPaytableInsertions = {AreDeucesWild(GetGameType()) ? fiveDeuces : fiveOfAKind};
    CustomPaytableWithInsertions::SetValues();
}

void SelvaneHandGuideBehaviour::Describe(engine::Fields& fields) {
    NoSplitHandGuideBehaviour::Describe(fields);
    fields("face", face);
}

void SelvaneHandGuideBehaviour::Initialise(HandResultType result, std::string_view name) {
    NoSplitHandGuideBehaviour::Initialise(result, name);
    face->style.tint = SelvaneColorOf(result);
}

std::string SelvaneHandGuideBehaviour::PayText(const Paytable& paytable, int stake,
                                               PaytableType table) const {
    if (paytable.CalculateWinnings(Hand, std::max(stake, 1)) == 0) return "At Max Bet Only";
    return NoSplitHandGuideBehaviour::PayText(paytable, stake, table);
}

std::string SelvaneSeePaysTable::CellText(HandResultType result, const PayColumn& column) const {
    const std::string pay = ScrollingSeePaysTable::CellText(result, column);
    return pay == "0" ? "-" : pay;
}

}  // namespace casino::poker
