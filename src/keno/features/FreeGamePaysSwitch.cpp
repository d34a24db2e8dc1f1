#include "keno/features/FreeGamePaysSwitch.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/ui/Input.h"
#include "foundation/widgets/ButtonText.h"
#include "keno/core/KenoGameInfo.h"
#include "keno/features/FreeGames.h"

namespace casino::keno {

REGISTER_COMPONENT(FreeGamePaysSwitch);

void FreeGamePaysSwitch::Describe(engine::Fields& fields) { fields("bonusNote", bonusNote); }

void FreeGamePaysSwitch::OnEnable() {
    Listen(Need<engine::Button>().OnClick, [this] {
        engine::TheInput().IgnoreSecondTap();
        SwitchPays(!showBonus);
    });
    if (showBonus) SwitchPays(false);
}

void FreeGamePaysSwitch::SwitchPays(bool isBonus) {
    showBonus = isBonus;
    bonusNote->SetActive(isBonus);
    SetButtonText(Need<engine::Button>(), isBonus ? "REGULAR PAYS" : "FREE GAME PAYS");
    KenoGameInfo::instance->SetPayFactor(isBonus ? FreeGames::multiplier : 1);
}

}  // namespace casino::keno
