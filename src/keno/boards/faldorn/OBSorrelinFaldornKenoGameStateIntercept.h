// Holds the first draw of a round back until every board has its eggs. Skipping does not hurry them.
#pragma once

#include "keno/core/KenoGameStateIntercept.h"

namespace casino::keno {

class OBSorrelinFaldornKenoGameStateIntercept : public KenoGameStateIntercept {
public:
    void Intercept(KenoGameStateManager::GameState newState) override;
};

}  // namespace casino::keno
