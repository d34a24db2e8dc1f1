// A board on which the hits of extra balls have a sound of their own.
#pragma once

#include "keno/core/KenoBoard.h"

namespace casino::keno {

class YseldeKenoBoard : public KenoBoard {
protected:
    void PlayHitSound(int number) override;
};

}  // namespace casino::keno
