// The pay table, with a marker on the rows that earn picks.
#pragma once

#include "poker/framework/guides/ScrollingSeePaysTable.h"

namespace casino::poker {

class TLVSeePays : public ScrollingSeePaysTable {
protected:
    std::string MarkerFor(HandResultType result) const override;
};

}  // namespace casino::poker
