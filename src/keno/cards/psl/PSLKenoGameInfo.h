// The info panel of PSL keno. Its switch changes only the note beside the table, which always lists the pays.
#pragma once

#include "keno/cards/zp/ZPKenoGameInfo.h"

namespace casino::keno {

class PSLKenoGameInfo : public ZPKenoGameInfo {
protected:
    bool ListsMultipliers() const override;
};

}  // namespace casino::keno
