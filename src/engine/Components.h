// The components of this room that scenes may use. Every room has such a list; the app puts them together.
#pragma once

namespace engine {

class ComponentTypes;

void AddEngineComponents(ComponentTypes& types);

}  // namespace engine
