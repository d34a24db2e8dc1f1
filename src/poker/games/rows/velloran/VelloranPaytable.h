// Velloran's pay table: with the bonus bet, five cards of one colour win as a flush, a straight flush or a
// royal flush.
#pragma once

#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

// Its bonus rows have the colour results after those of one suit, so that a flush stays a flush.
class VelloranPaytable : public Paytable {
protected:
    void SetValues() override;
};

}  // namespace casino::poker
