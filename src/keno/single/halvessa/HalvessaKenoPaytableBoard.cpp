#include "keno/single/halvessa/HalvessaKenoPaytableBoard.h"

#include "engine/Numbers.h"
#include "engine/ui/Label.h"
#include "keno/features/FreeGames.h"

namespace casino::keno {

REGISTER_COMPONENT(HalvessaKenoPaytableBoard);

void HalvessaKenoPaytableBoard::OnEnable() {
    KenoPaytableBoard::OnEnable();
    Listen(FreeGames::OnFinalAnimationEnded, &HalvessaKenoPaytableBoard::ShowBonusLabel);
}

void HalvessaKenoPaytableBoard::HideHitLabel() {
    KenoPaytableBoard::HideHitLabel();
    hitLabel->SetText("0");
}

void HalvessaKenoPaytableBoard::ShowBonusLabel() {
    ShowHeader("BONUS WIN " + engine::Grouped(FreeGames::instance->BonusWinnings()));
}

}  // namespace casino::keno
