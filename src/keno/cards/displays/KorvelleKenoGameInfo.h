// The info panel of a game with several cards. It opens on the pays, at the highest bet of a card.
#pragma once

#include "keno/core/KenoGameInfo.h"

namespace casino::keno {

class KorvelleKenoGameInfo : public KenoGameInfo {
public:
    void Open() override;
};

// The games that need nothing of their own in this role.
using KorvelleFaldornKenoGameInfo = KorvelleKenoGameInfo;

}  // namespace casino::keno
