// Tints the picture beside it with the player's theme. Pictures that texts lie on are drawn in dark greys, so
// that no colour makes them unreadable.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class Themed : public engine::Component {
protected:
    void OnEnable() override;
};

}  // namespace casino
