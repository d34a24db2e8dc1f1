// The draw of Nesbryn, but a last ball on a pick always strikes, and multiplies nothing on its own.
#pragma once

#include "keno/single/nesbryn/NesbrynKenoDrawAnimation.h"

namespace casino::keno {

class ZorvathKenoDrawAnimation : public NesbrynKenoDrawAnimation {
protected:
    bool CallOnChosenDrawn(int value) override;
};

}  // namespace casino::keno
