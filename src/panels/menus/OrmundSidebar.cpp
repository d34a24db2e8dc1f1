#include "panels/menus/OrmundSidebar.h"

namespace casino {

REGISTER_COMPONENT(OrmundSidebar);

}  // namespace casino
