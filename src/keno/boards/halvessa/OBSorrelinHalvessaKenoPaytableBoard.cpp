#include "keno/boards/halvessa/OBSorrelinHalvessaKenoPaytableBoard.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "keno/core/KenoGame.h"
#include "keno/features/FreeGames.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinHalvessaKenoPaytableBoard);

void OBSorrelinHalvessaKenoPaytableBoard::Describe(engine::Fields& fields) {
    OBSorrelinKenoPaytableBoard::Describe(fields);
    fields("bonusRule", bonusRule)("bonusWin", bonusWin)("bonusWinLabel", bonusWinLabel);
}

void OBSorrelinHalvessaKenoPaytableBoard::OnEnable() {
    OBSorrelinKenoPaytableBoard::OnEnable();
    Listen(FreeGames::OnFirstAnimationEnded, [this] { ShowBonus(true); });
    Listen(FreeGames::OnFinalAnimationEnded, [this] {
        ShowBonus(false);
        ShowBonusWin(true);
    });
    Listen(KenoGame::OnClearLastGame, [this] { ShowBonusWin(false); });
}

void OBSorrelinHalvessaKenoPaytableBoard::ShowBonus(bool isBonus) {
    StopDisplayingWins();
    isBonusShown = isBonus;
    UpdateNow();
}

void OBSorrelinHalvessaKenoPaytableBoard::ShowBonusWin(bool show) {
    if (show) bonusWinLabel->SetText(engine::Grouped(FreeGames::instance->BonusWinnings()));
    bonusRule->SetActive(!show);
    bonusWin->SetActive(show);
}

std::vector<size_t> OBSorrelinHalvessaKenoPaytableBoard::GetTextGroupsTableLayout(size_t count) const {
    constexpr size_t bonusRows = 7;
    return isBonusShown ? SlotsFrom(RowCount() - bonusRows, count)
                        : OBSorrelinKenoPaytableBoard::GetTextGroupsTableLayout(count);
}

}  // namespace casino::keno
