// The pay table of the egg games. Above the pays it says what the eggs multiply a win by.
#pragma once

#include "keno/core/KenoPaytableBoard.h"

namespace casino::keno {

class FaldornKenoPaytableBoard : public KenoPaytableBoard {
public:
    void UpdatedMultiplier();

protected:
    void OnHit(int newHits) override;
    void ClearBoard() override;

private:
    static bool IsMultiplierActive();
};

}  // namespace casino::keno
