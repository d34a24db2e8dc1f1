// The pay table of way keno. In place of the pays it has a row for each way; those that have won flash when
// the round ends.
#pragma once

#include "keno/core/KenoPaytableBoard.h"
#include "keno/single/ways/ABRWayKenoPaytableBoardValue.h"

namespace casino::keno {

class ABRWayKenoPaytableBoard : public KenoPaytableBoard {
protected:
    void Describe(engine::Fields& fields) override;

    void UpdateNow() override;
    void OnHit(int newHits) override;
    engine::Routine DisplayWinnings() override;
    void LightRow(size_t row, bool isLit) override;

private:
    std::vector<engine::Ref<ABRWayKenoPaytableBoardValue>> paytableValues;  // in the order of the ways
};

}  // namespace casino::keno
