// A built-in table for the draw, with the deal table of its game type.
#pragma once

#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

class YarrowenPaytable : public Paytable {
protected:
    void SetValues() override;
};

}  // namespace casino::poker
