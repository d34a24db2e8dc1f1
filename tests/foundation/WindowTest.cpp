#include <gtest/gtest.h>

#include "engine/core/World.h"
#include "foundation/widgets/DragController.h"
#include "foundation/widgets/WindowController.h"
#include "support/SmallApp.h"

namespace {

TEST(Window, MovesWithinTheScreenAndFoldsUp) {
    SmallApp app({{"scenes/Window.xml", R"(<scene>
      <object name="Screen" size="1280 720">
        <object name="Window" at="400 200" size="300 200">
          <WindowController/>
          <object name="LowerSection" size="300 200"/>
          <object name="Heading" size="300 40">
            <DragController window="Window"/>
            <object name="HeadingMinBackground" active="false"/><object name="HeadingMaxBackground"/>
          </object>
        </object>
      </object></scene>)"}});
    app.driver.Open("Window");
    engine::SceneObject& window = *engine::TheWorld().Find("Window");
    auto& controller = window.Need<casino::WindowController>();

    app.driver.Drag("Heading", {-900, 50});
    EXPECT_EQ(window.Position(), (engine::Vec2{150, 350})) << "as far as the edge";
    app.driver.Wait(0.2);

    controller.ToggleVisibility();
    app.driver.Wait(0.3);
    EXPECT_TRUE(controller.IsMinimized());
    EXPECT_EQ(window.Need("LowerSection").at.y, -193);
    app.driver.Expect("HeadingMaxBackground", engine::Is::Gone);
    app.driver.Drag("Heading", {100, 0});
    EXPECT_EQ(window.Position().x, 150) << "folded, it stays where it is";

    int taps = 0;
    engine::TheWorld().Find("Heading")->Need<casino::DragController>().OnTap.Add([&] { ++taps; });
    app.driver.Key("Tab");
    app.driver.Key("Return");
    EXPECT_EQ(taps, 1) << "a key does what a tap does";
}

}  // namespace
