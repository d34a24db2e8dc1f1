#include "webclient/Components.h"

#include "engine/core/ComponentType.h"
#include "webclient/APIInterface.h"
#include "webclient/NetworkKickout.h"
#include "webclient/NetworkManager.h"

namespace casino {

void AddWebClientComponents(engine::ComponentTypes& types) {
    types.Add<APIInterface, NetworkManager, NetworkKickout>();
}

}  // namespace casino
