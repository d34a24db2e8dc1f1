#include "keno/boards/halvessa/OBTamberloHalvessaKenoPaytableBoard.h"

namespace casino::keno {

REGISTER_COMPONENT(OBTamberloHalvessaKenoPaytableBoard);

std::vector<size_t> OBTamberloHalvessaKenoPaytableBoard::GetTextGroupsTableLayout(size_t count) const {
    return isBonusShown ? OBSorrelinHalvessaKenoPaytableBoard::GetTextGroupsTableLayout(count)
                        : SlotsFrom(0, count);
}

}  // namespace casino::keno
