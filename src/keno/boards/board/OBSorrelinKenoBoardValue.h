// A spot that can be touched right after a round, which then clears that round from all boards.
#pragma once

#include "keno/core/KenoBoardValue.h"

namespace casino::keno {

class OBSorrelinKenoBoardValue : public KenoBoardValue {
protected:
    void OnButtonPressed() override;
};

}  // namespace casino::keno
