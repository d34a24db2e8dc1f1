// The draw of a game with several cards, which is shown backwards: the number that left the bag first
// comes last.
#pragma once

#include "keno/core/KenoDrawAnimation.h"

namespace casino::keno {

class KorvelleKenoDrawAnimation : public KenoDrawAnimation {
protected:
    void OnWake() override;
    float GetFlightTime(size_t index) const override;
};

}  // namespace casino::keno
