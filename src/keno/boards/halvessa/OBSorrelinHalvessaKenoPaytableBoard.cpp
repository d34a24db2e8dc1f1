#include "keno/boards/halvessa/OBSorrelinHalvessaKenoPaytableBoard.h"

#include "keno/features/FreeGames.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinHalvessaKenoPaytableBoard);

void OBSorrelinHalvessaKenoPaytableBoard::OnEnable() {
    OBSorrelinKenoPaytableBoard::OnEnable();
    Listen(FreeGames::OnFirstAnimationEnded, [this] { ShowBonus(true); });
    Listen(FreeGames::OnFinalAnimationEnded, [this] { ShowBonus(false); });
}

void OBSorrelinHalvessaKenoPaytableBoard::ShowBonus(bool isBonus) {
    StopDisplayingWins();
    isBonusShown = isBonus;
    UpdateNow();
}

std::vector<size_t> OBSorrelinHalvessaKenoPaytableBoard::GetTextGroupsTableLayout(size_t count) const {
    constexpr size_t bonusRows = 7;
    return isBonusShown ? SlotsFrom(RowCount() - bonusRows, count)
                        : OBSorrelinKenoPaytableBoard::GetTextGroupsTableLayout(count);
}

}  // namespace casino::keno
