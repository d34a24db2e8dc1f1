// The small components that size, measure and hide what a scene has placed.
#include <gtest/gtest.h>

#include "engine/ui/ListLayout.h"
#include "foundation/widgets/CanvasGroupHelper.h"
#include "foundation/widgets/GridLayoutGroupContentFitter.h"
#include "foundation/widgets/RectBuilder.h"
#include "support/SmallApp.h"

namespace casino {
namespace {

using engine::Driver;

struct Placing : testing::Test {
    void Open(const std::string& objects) {
        app.Write("scenes/Placed.xml", "<scene>" + objects + "</scene>");
        app.driver.Open("Placed");
    }
    SmallApp app;
};

TEST_F(Placing, CellsFillTheirGridOrKeepTheirShape) {
    const auto grid = [](const char* name, int rows) {
        return fmt::format(R"(<object name="{}" size="340 310">
            <GridLayout cell="40 20" spacing="10 10" padding="10" grows="false"/>
            <GridLayoutGroupContentFitter desiredColumns="3" desiredRows="{}"/></object>)",
                           name, rows);
    };
    const auto fittedCell = [](const char* name) {
        Driver::Get<GridLayoutGroupContentFitter>(name).SetCellSizes();
        return Driver::Get<engine::GridLayout>(name).cell;
    };
    Open(grid("Filled", 2) + grid("Shaped", 0));
    EXPECT_EQ(fittedCell("Filled"), (engine::Vec2{100, 140}));
    EXPECT_EQ(fittedCell("Shaped"), (engine::Vec2{100, 50}));
}

TEST_F(Placing, ARectangleIsCutOffAtTheScreensEdgeUnlessAskedForWhole) {
    Open(R"(<object name="Box" at="-30 20" size="100 50"><RectBuilder/></object>)");
    const auto& box = Driver::Get<RectBuilder>("Box");
    EXPECT_EQ(box.GetScreenDimensionsOfRect(true), (engine::Rect{-30, 20, 100, 50}));
    EXPECT_EQ(box.GetScreenDimensionsOfRect(false), (engine::Rect{0, 20, 70, 50}));
}

TEST_F(Placing, AHiddenGroupTakesNoPresses) {
    Open(
        R"(<object name="Group" size="400 200"><CanvasGroupHelper/><use prefab="ui/button" name="Go"/></object>)");
    auto& group = Driver::Get<CanvasGroupHelper>("Group");
    group.Hide();
    Driver::Expect("Go", engine::Is::Gone);
    group.Show();
    Driver::Expect("Go", engine::Is::Alive);
}

}  // namespace
}  // namespace casino
