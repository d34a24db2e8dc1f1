// The pay table beside ten boards in the game with free games: a plain column, during them or not.
#pragma once

#include "keno/boards/halvessa/OBSorrelinHalvessaKenoPaytableBoard.h"

namespace casino::keno {

class OBTamberloHalvessaKenoPaytableBoard : public OBSorrelinHalvessaKenoPaytableBoard {
protected:
    std::vector<size_t> GetTextGroupsTableLayout(size_t count) const override;
};

}  // namespace casino::keno
