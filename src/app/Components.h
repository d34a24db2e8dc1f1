// All components that scenes may use, from every room.
#pragma once

namespace engine {
class ComponentTypes;
}

namespace casino {

const engine::ComponentTypes& AllComponents();

}  // namespace casino
