// The pay table, with a marker on the rows that the sixth credit raises.
#pragma once

#include "poker/framework/guides/ScrollingSeePaysTable.h"

namespace casino::poker {

class OstrevanSeePaysTableInterfaceBehaviour : public ScrollingSeePaysTable {
protected:
    std::string MarkerFor(HandResultType result) const override;
};

}  // namespace casino::poker
