// The view of one of Pastrel's twenty-five hands. When all five cards are held, every hand has the same
// result, and none of them plays a clip for it.
#pragma once

#include "poker/games/pastrel/pastrel/PSLNoSplitHandInterface.h"

namespace casino::poker {

class ComboPSL25HandInterface : public PSLNoSplitHandInterface {
protected:
    bool SoundsItsWin() const override;
};

}  // namespace casino::poker
