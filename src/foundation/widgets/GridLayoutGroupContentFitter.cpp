#include "foundation/widgets/GridLayoutGroupContentFitter.h"

#include "engine/core/Fields.h"
#include "engine/ui/ListLayout.h"
#include "foundation/App.h"

namespace casino {

REGISTER_COMPONENT(GridLayoutGroupContentFitter);

void GridLayoutGroupContentFitter::Describe(engine::Fields& fields) {
    fields("desiredColumns", desiredColumns)("desiredRows", desiredRows);
}

void GridLayoutGroupContentFitter::OnStart() {
    if (App::IsKenoOrKenoMobile()) SetCellSizes();
}

void GridLayoutGroupContentFitter::SetCellSizes() {
    auto* grid = Get<engine::GridLayout>();
    if (!grid || desiredColumns < 1) return;
    const auto share = [](float length, float spacing, int count) {
        return (length - spacing * static_cast<float>(count - 1)) / static_cast<float>(count);
    };
    const engine::Insets padding = grid->padding;
    const engine::Vec2 inside =
        Object().Size() - engine::Vec2{padding.left + padding.right, padding.top + padding.bottom};
    const float width = share(inside.x, grid->spacing.x, desiredColumns);
    grid->cell = {width, desiredRows >= 1 ? share(inside.y, grid->spacing.y, desiredRows)
                                          : width * grid->cell.y / grid->cell.x};
}

}  // namespace casino
