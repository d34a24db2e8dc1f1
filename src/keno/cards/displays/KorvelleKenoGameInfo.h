// The info panel of a game with several cards. It opens on the pays, at the highest bet of a card.
#pragma once

#include "keno/core/KenoGameInfo.h"

namespace casino::keno {

class KorvelleKenoGameInfo : public KenoGameInfo {
public:
    void Open() override;
};

}  // namespace casino::keno
