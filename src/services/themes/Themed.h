// Tints the picture beside it with the player's theme. Pictures with text on them are drawn in dark greys, so
// that no colour makes them unreadable.
#pragma once

#include "engine/core/Component.h"

namespace engine {
class Button;
}

namespace casino {

// Every button greys its own texts and icons while it cannot be pressed.
using ThemeButton = engine::Button;

class Themed : public engine::Component {
protected:
    void OnEnable() override;
};

}  // namespace casino
