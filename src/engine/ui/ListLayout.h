// Puts the active children of its object one below the other, or side by side. Children that stretch, such as
// a background, stay where they are.
#pragma once

#include "engine/core/Component.h"

namespace engine {

class ListLayout : public Component {
protected:
    void Describe(Fields& fields) override;
    void OnLayout() override;

private:
    bool horizontal = false;
    float spacing = 8;
    Insets padding;
    bool grows = true;    // the object becomes as long as its children need
    bool fills = false;   // the children become as wide (when horizontal: as high) as the object
    float align = 0.5f;   // across the list: 0 left or top, 0.5 in the middle, 1 right or bottom
    float gather = 0.5f;  // along the list, when it does not grow: where the children stand together
};

// Puts the active children of its object in rows and columns of equal cells, which they fill.
class GridLayout : public Component {
public:
    Vec2 cell{100, 100}, spacing{8, 8};
    Insets padding;

protected:
    void Describe(Fields& fields) override;
    void OnLayout() override;

private:
    int columns = 0;    // 0: as many as fit, in the middle
    bool grows = true;  // the object becomes as high as the rows need
};

}  // namespace engine
