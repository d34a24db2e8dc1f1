// The components of this room that scenes may use.
#pragma once

namespace engine {
class ComponentTypes;
}

namespace casino {

void AddPanelComponents(engine::ComponentTypes& types);

}  // namespace casino
