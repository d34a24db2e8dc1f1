#include "keno/boards/faldorn/OBSorrelinFaldornKenoBoard.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinFaldornKenoBoard);

}  // namespace casino::keno
