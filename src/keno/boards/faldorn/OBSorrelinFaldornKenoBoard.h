// The main board of the egg game, whose pay table has more rows to colour.
#pragma once

#include "keno/boards/board/OBSorrelinKenoBoard.h"

namespace casino::keno {

class OBSorrelinFaldornKenoBoard : public OBSorrelinKenoBoard {
protected:
    const BoardTables& GetTables() const override { return faldornBoardTables; }
};

}  // namespace casino::keno
