// Says where its object lies on the screen, as the camera shows it. A label beside it shows this too, for
// whoever lays out a scene.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class RectBuilder : public engine::Component {
public:
    // Unless negative coordinates are allowed, what lies beyond the left, right and lower edges of the screen
    // is cut off.
    engine::Rect GetScreenDimensionsOfRect(bool allowNegativeCoordinates) const;

protected:
    void OnEnable() override;
};

}  // namespace casino
