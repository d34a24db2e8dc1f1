#include "keno/cards/psl/PSLKenoGameInfo.h"

namespace casino::keno {

REGISTER_COMPONENT(PSLKenoGameInfo);

bool PSLKenoGameInfo::ListsMultipliers() const { return false; }

}  // namespace casino::keno
