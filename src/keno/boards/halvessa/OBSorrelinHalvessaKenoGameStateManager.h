// Runs the rounds of the game with free games, whose three tables keep credits of their own.
#pragma once

#include "keno/boards/round/OBSorrelinKenoGameStateManager.h"

namespace casino::keno {

class OBSorrelinHalvessaKenoGameStateManager : public OBSorrelinKenoGameStateManager {
protected:
    std::string StorageKey() const override { return "OBQHalvessa"; }
};

}  // namespace casino::keno
