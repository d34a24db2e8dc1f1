// A built-in table for the draw, with the deal table of its game type. Its percentage is that of both bets
// together.
#pragma once

#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

class YarrowenPaytable : public Paytable {
protected:
    void SetValues() override;
};

}  // namespace casino::poker
