#include "ingame/KenoInGameUIManager.h"

namespace casino {

REGISTER_COMPONENT(KenoInGameUIManager);
REGISTER_COMPONENT(KenoMobileInGameUIManager);

}  // namespace casino
