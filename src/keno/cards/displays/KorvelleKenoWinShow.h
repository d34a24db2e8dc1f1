// The show of a win on several cards: only the hits of cards that pay shine.
#pragma once

#include <vector>

#include "keno/core/KenoBoardValue.h"
#include "keno/core/KenoWinShow.h"

namespace casino::keno {

class KorvelleKenoWinShow : public KenoWinShow {
protected:
    std::vector<engine::Ref<KenoBoardValue>> GetShiningSpots() const override;
};

}  // namespace casino::keno
