#include "keno/boards/faldorn/OBSorrelinFaldornKenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinFaldornKenoGameStateManager);

}  // namespace casino::keno
