#include "poker/games/rows/ulvarde/UlvardeViews.h"

#include "engine/core/Fields.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/rows/ulvarde/UlvardeBonusFeature.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

REGISTER_COMPONENT(UlvardeHandInterface);
REGISTER_COMPONENT(UlvardePlayScreen);
REGISTER_COMPONENT(UlvardeSeePays);

std::string_view UlvardeHandInterface::SetHandIndicatorLabel(HandResultType result) const {
    if (result == HandResultType::Ulvarde_BabyRoyalFlush) return "Baby Royal Flush";
    return BonusResultView::SetHandIndicatorLabel(result);
}

void UlvardePlayScreen::OnFrame() {
    const GameStateType state = GameStateManagerBehaviour::GetState();
    if (state != GameStateType::WaitingForDeal)
        SetUsable(buttonSeePays,
                  state == GameStateType::WaitingForDraw && !UlvardeBonusFeature::instance->BonusDraw());
}

void UlvardePlayScreen::SeePays() {
    const GameStateType state = GameStateManagerBehaviour::GetState();
    if (state == GameStateType::WaitingForDeal) PlayScreenInterfaceBehaviour::SeePays();
    if (state == GameStateType::WaitingForDraw) Help();
}

void UlvardeSeePays::Describe(engine::Fields& fields) {
    BonusRowsSeePays::Describe(fields);
    fields("bonusInfo", bonusInfo)("defaultBonusInfo", defaultBonusInfo);
    fields("deucesBonusInfo", deucesBonusInfo)("tdbBonusInfo", tdbBonusInfo);
}

void UlvardeSeePays::OnPaytableSet(const Paytable& paytable) {
    BonusRowsSeePays::OnPaytableSet(paytable);
    const GameType type = paytable.GetGameType();
    bonusInfo->SetText(AreDeucesWild(type)                   ? deucesBonusInfo
                       : type == GameType::TripleDoubleBonus ? tdbBonusInfo
                                                             : defaultBonusInfo);
}

}  // namespace casino::poker
