// The pays, and beside them what each dealt hand adds to the next three games. The hands that add without
// paying have rows of their own below.
#pragma once

#include "poker/framework/guides/SeePaysTable.h"

namespace casino::poker {

class DorsenneSeePays : public SeePaysTable {
protected:
    void UpdateColumnDisplay() override;
};

}  // namespace casino::poker
