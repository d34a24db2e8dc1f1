#include "keno/cards/halvessa/KorvelleHalvessaKenoGameInfo.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "keno/features/FreeGames.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleHalvessaKenoGameInfo);

void KorvelleHalvessaKenoGameInfo::Describe(engine::Fields& fields) {
    KorvelleKenoGameInfo::Describe(fields);
    fields("morePaysButton", morePaysButton)("bonusNote", bonusNote);
}

void KorvelleHalvessaKenoGameInfo::OnEnable() {
    KorvelleKenoGameInfo::OnEnable();
    Listen(morePaysButton->OnClick, [this] { SwitchPays(!showBonus); });
}

void KorvelleHalvessaKenoGameInfo::Open() {
    SwitchPays(false);
    KorvelleKenoGameInfo::Open();
}

void KorvelleHalvessaKenoGameInfo::SwitchPays(bool isBonus) {
    showBonus = isBonus;
    bonusNote->SetActive(isBonus);
    morePaysButton->Object().Need("Text").Need<engine::Label>().SetText(isBonus ? "REGULAR PAYS"
                                                                                : "FREE GAME PAYS");
    SetPayFactor(isBonus ? FreeGames::multiplier : 1);
}

}  // namespace casino::keno
