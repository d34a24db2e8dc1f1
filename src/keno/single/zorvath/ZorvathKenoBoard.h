// A board on which lightning strikes every pick that an extra ball hits.
#pragma once

#include "keno/single/nesbryn/NesbrynKenoBoard.h"

namespace casino::keno {

class ZorvathKenoBoard : public NesbrynKenoBoard {
protected:
    void PlayHitSound(int number) override;
};

}  // namespace casino::keno
