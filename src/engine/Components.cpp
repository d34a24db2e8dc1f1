#include "engine/Components.h"

#include "engine/core/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace engine {

void AddEngineComponents(ComponentTypes& types) { types.Add<Button, Label, Picture, Shade>(); }

}  // namespace engine
