// The view of one of Pastrel's twenty-five hands. With all five cards held they have one result, and keep
// quiet.
#pragma once

#include "poker/games/pastrel/pastrel/PSLNoSplitHandInterface.h"

namespace casino::poker {

class ComboPSL25HandInterface : public PSLNoSplitHandInterface {
protected:
    bool SoundsItsWin() const override;
};

}  // namespace casino::poker
