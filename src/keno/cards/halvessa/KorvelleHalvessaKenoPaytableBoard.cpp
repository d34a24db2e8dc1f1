#include "keno/cards/halvessa/KorvelleHalvessaKenoPaytableBoard.h"

#include <fmt/format.h>

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "keno/core/KenoGame.h"
#include "keno/features/FreeGames.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleHalvessaKenoPaytableBoard);

void KorvelleHalvessaKenoPaytableBoard::Describe(engine::Fields& fields) {
    KorvelleKenoPaytableBoard::Describe(fields);
    fields("bonusWinLabel", bonusWinLabel);
}

void KorvelleHalvessaKenoPaytableBoard::OnEnable() {
    KorvelleKenoPaytableBoard::OnEnable();
    Listen(FreeGames::OnFinalAnimationEnded,
           [this] { ShowBonusLabel(true, FreeGames::instance->BonusWinnings()); });
    Listen(KenoGame::OnClearLastGame, [this] { ShowBonusLabel(false, 0); });
}

void KorvelleHalvessaKenoPaytableBoard::ShowBonusLabel(bool show, int bonusWin) {
    bonusWinLabel->SetText("BONUS WIN " + engine::Grouped(bonusWin));
    bonusWinLabel->Object().SetActive(show);
}

}  // namespace casino::keno
