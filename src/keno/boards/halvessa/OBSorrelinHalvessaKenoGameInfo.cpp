#include "keno/boards/halvessa/OBSorrelinHalvessaKenoGameInfo.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "keno/features/FreeGames.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinHalvessaKenoGameInfo);

void OBSorrelinHalvessaKenoGameInfo::Describe(engine::Fields& fields) {
    KenoGameInfo::Describe(fields);
    fields("morePaysButton", morePaysButton)("morePaysText", morePaysText)("morePaysInfo", morePaysInfo);
}

void OBSorrelinHalvessaKenoGameInfo::OnEnable() {
    KenoGameInfo::OnEnable();
    Listen(morePaysButton->OnClick, &OBSorrelinHalvessaKenoGameInfo::OnMorePaysClicked);
    morePaysText->SetText(morePaysInfo.at(showFreePlayPays));
}

void OBSorrelinHalvessaKenoGameInfo::OnMorePaysClicked() {
    showFreePlayPays = !showFreePlayPays;
    morePaysText->SetText(morePaysInfo.at(showFreePlayPays));
    SetPayFactor(showFreePlayPays ? FreeGames::multiplier : 1);
}

}  // namespace casino::keno
