// Says above the pays what the eggs make of them, as soon as the round wins anything.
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
