#include "panels/Components.h"

#include "engine/core/ComponentType.h"
#include "panels/ShownToLevels.h"
#include "panels/UserInfoInterface.h"

namespace casino {

void AddPanelComponents(engine::ComponentTypes& types) { types.Add<ShownToLevels, UserInfoInterface>(); }

}  // namespace casino
