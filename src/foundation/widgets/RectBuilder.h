// Tells where its object lies on the screen, as the camera shows it.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class RectBuilder : public engine::Component {
public:
    // Unless they are allowed, what lies beyond the left, right and lower edge of the screen is cut off.
    engine::Rect GetScreenDimensionsOfRect(bool allowNegativeCoordinates) const;
};

}  // namespace casino
