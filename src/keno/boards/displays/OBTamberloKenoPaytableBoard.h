// The pay table beside ten boards: a plain column, with the highest pay at the top.
#pragma once

#include "keno/boards/displays/OBSorrelinKenoPaytableBoard.h"

namespace casino::keno {

class OBTamberloKenoPaytableBoard : public OBSorrelinKenoPaytableBoard {
protected:
    std::vector<size_t> GetTextGroupsTableLayout(size_t count) const override { return SlotsFrom(0, count); }
};

}  // namespace casino::keno
