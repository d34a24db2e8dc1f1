#include "keno/boards/displays/OBTamberloKenoPaytableBoard.h"

namespace casino::keno {

REGISTER_COMPONENT(OBTamberloKenoPaytableBoard);

}  // namespace casino::keno
