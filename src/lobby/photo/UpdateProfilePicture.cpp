#include "engine/core/Component.h"
#include "engine/ui/Button.h"
#include "foundation/ports/LobbyForms.h"

namespace casino {

// Lets the button beside it open the panel for the player's photo.
class UpdateProfilePicture : public engine::Component {
protected:
    void OnEnable() override {
        Listen(Need<engine::Button>().OnClick, [] { LobbyForms::instance->OpenPhotoCrop(); });
    }
};

REGISTER_COMPONENT(UpdateProfilePicture);

}  // namespace casino
