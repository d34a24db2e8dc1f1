#include "keno/boards/halvessa/OBSorrelinHalvessaKenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinHalvessaKenoGameStateManager);

}  // namespace casino::keno
