// The components of this room that scenes may use.
#pragma once

namespace engine {
class ComponentTypes;
}

namespace casino::keno {

void AddKenoComponents(engine::ComponentTypes& types);

}  // namespace casino::keno
