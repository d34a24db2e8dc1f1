#include "keno/single/zorvath/ZorvathKenoDrawAnimation.h"

#include "keno/core/KenoBoard.h"

namespace casino::keno {

REGISTER_COMPONENT(ZorvathKenoDrawAnimation);

bool ZorvathKenoDrawAnimation::CallOnChosenDrawn(int value) {
    OnChosenDrawn.Raise(value);
    return KenoBoard::instance->IsChosenAHit(value);
}

}  // namespace casino::keno
