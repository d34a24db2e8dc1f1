#include "ingame/MobileInGameUIManager.h"

namespace casino {

REGISTER_COMPONENT(MobileInGameUIManager);

}  // namespace casino
