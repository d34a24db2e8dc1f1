// A spot on any of Ambrevo's boards. It can be pressed while its board is open.
#pragma once

#include "keno/core/KenoBoardValue.h"

namespace casino::keno {

class AmbrevoKenoBoardValue : public KenoBoardValue {
protected:
    void OnButtonPressed() override;
};

}  // namespace casino::keno
