#include "foundation/catalogue/GameMenu.h"

namespace casino {

REGISTER_COMPONENT(GameMenu);

}  // namespace casino
