#include "engine/ui/ListLayout.h"

#include "engine/core/Fields.h"

namespace engine {

REGISTER_COMPONENT(ListLayout);
REGISTER_COMPONENT(GridLayout);

namespace {

bool IsPlaced(const SceneObject& child) { return child.IsActive() && !child.stretch; }

}  // namespace

void ListLayout::Describe(Fields& fields) {
    fields("horizontal", horizontal)("spacing", spacing)("padding", padding)("grows", grows)("fills", fills)(
        "align", align)("gather", gather);
}

void ListLayout::OnLayout() {
    // Turned so that the list runs along x, whichever way it runs.
    const auto turned = [this](Vec2 point) { return horizontal ? point : Vec2{point.y, point.x}; };
    const Vec2 own = turned(Object().Size()), before = turned({padding.left, padding.top}),
               after = turned({padding.right, padding.bottom});
    const float width = own.y - before.y - after.y;

    float length = 0;
    for (const auto& child : Object().Children()) {
        if (!IsPlaced(*child)) continue;
        if (fills) child->SetSize(turned({turned(child->Size()).x, width}));
        child->LayOutNow();  // what lies inside it can decide its size
        length += turned(child->Size()).x + spacing;
    }
    length = std::max(0.0f, length - spacing);
    if (grows) Object().SetSize(turned({before.x + length + after.x, own.y}));

    float along = before.x + (grows ? 0 : (own.x - before.x - after.x - length) * gather);
    for (const auto& child : Object().Children()) {
        if (!IsPlaced(*child)) continue;
        const Vec2 size = turned(child->Size());
        child->anchor = {};
        child->at = turned({along, before.y + (width - size.y) * align});
        along += size.x + spacing;
    }
}

void GridLayout::Describe(Fields& fields) {
    fields("columns", columns)("cell", cell)("spacing", spacing)("padding", padding)("grows", grows);
}

void GridLayout::OnLayout() {
    const Vec2 own = Object().Size(), pitch = cell + spacing;
    const float room = own.x - padding.left - padding.right;
    const int across = columns > 0 ? columns : std::max(1, static_cast<int>((room + spacing.x) / pitch.x));
    const float left =
        padding.left + std::max(0.0f, (room - (static_cast<float>(across) * pitch.x - spacing.x)) / 2);
    int count = 0;
    for (const auto& child : Object().Children()) {
        if (!IsPlaced(*child)) continue;
        const Vec2 place{static_cast<float>(count % across), static_cast<float>(count / across)};
        child->anchor = {};
        child->at = Vec2{left, padding.top} + place * pitch;
        child->SetSize(cell);
        ++count;
    }
    const auto rows = static_cast<float>((count + across - 1) / across);
    if (grows)
        Object().SetSize({own.x, padding.top + std::max(0.0f, rows * pitch.y - spacing.y) + padding.bottom});
}

}  // namespace engine
