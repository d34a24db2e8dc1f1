// Runs the rounds of the egg game, whose three tables keep credits of their own.
#pragma once

#include "keno/boards/round/OBSorrelinKenoGameStateManager.h"

namespace casino::keno {

class OBSorrelinFaldornKenoGameStateManager : public OBSorrelinKenoGameStateManager {
protected:
    std::string StorageKey() const override { return "OBQFaldorn"; }
};

}  // namespace casino::keno
