#include "app/Components.h"

#include "engine/Components.h"
#include "engine/core/ComponentType.h"
#include "foundation/Components.h"
#include "ingame/Components.h"
#include "keno/core/Components.h"
#include "lobby/Components.h"
#include "panels/Components.h"
#include "services/Components.h"
#include "webclient/Components.h"

namespace casino {

const engine::ComponentTypes& AllComponents() {
    static const engine::ComponentTypes all = [] {
        engine::ComponentTypes types;
        engine::AddEngineComponents(types);
        AddFoundationComponents(types);
        AddWebClientComponents(types);
        AddServicesComponents(types);
        AddPanelComponents(types);
        keno::AddKenoComponents(types);
        AddInGameComponents(types);
        AddLobbyComponents(types);
        return types;
    }();
    return all;
}

}  // namespace casino
