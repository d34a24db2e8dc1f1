// The draw of a game with several cards, which is shown backwards: the number that left the bag first comes
// last.
#pragma once

#include "keno/core/KenoDrawAnimation.h"

namespace casino::keno {

class KorvelleKenoDrawAnimation : public KenoDrawAnimation {
protected:
    void OnWake() override;
    float GetFlightTime(size_t index) const override;
};

// The games that need nothing of their own in this role.
using KorvelleFaldornKenoDrawAnimation = KorvelleKenoDrawAnimation;
using KorvelleFaldornPlusKenoDrawAnimation = KorvelleKenoDrawAnimation;
using KorvelleHalvessaKenoDrawAnimation = KorvelleKenoDrawAnimation;

}  // namespace casino::keno
