// The pays of the deal and those of the draw, side by side, with the column of one bet lit in both.
#pragma once

#include "poker/framework/guides/SeePaysTable.h"

namespace casino::poker {

class YarrowenSeePaytableInterface : public SeePaysTable {
protected:
    void Describe(engine::Fields& fields) override;
    void UpdateColumnDisplay() override;
    void ShowBet() override;

private:
    engine::Ref<PayGrid> dealGrid;
};

}  // namespace casino::poker
