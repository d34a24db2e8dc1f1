#include "foundation/widgets/CoreButtonState.h"

#include "engine/core/Fields.h"
#include "engine/ui/Picture.h"

namespace casino {

REGISTER_COMPONENT(CoreButtonState);

void CoreButtonState::Describe(engine::Fields& fields) {
    Button::Describe(fields);
    fields("states", buttonStates)("state", defaultState);
}

void CoreButtonState::SetState(int newState) {
    if (newState < 0 || newState >= std::ssize(buttonStates)) return;
    state = newState;
    Need<engine::Picture>().SetName(buttonStates[static_cast<size_t>(newState)]);
}

}  // namespace casino
