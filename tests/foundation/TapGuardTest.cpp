#include <gtest/gtest.h>

#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "foundation/widgets/TapGuard.h"
#include "support/SmallApp.h"

namespace {

TEST(TapGuard, EveryNewButtonIsCoveredForItsWholeTime) {
    SmallApp app({{"scenes/Bar.xml", R"(<scene><use prefab="ui/button" name="Deal"/>
                     <object name="Guard" size="600 600"><TapGuard/></object></scene>)"}});
    app.driver.Open("Bar");
    const auto& deal = app.driver.Get<engine::Button>("Deal");
    auto& guard = app.driver.Get<casino::TapGuard>("Guard");
    const auto isReachedAfter = [&](double seconds) {
        app.driver.Wait(seconds);
        return engine::TheInput().CanReach(deal);
    };
    EXPECT_TRUE(isReachedAfter(0.5));
    guard.Cover();
    EXPECT_FALSE(isReachedAfter(0.2));
    guard.Cover();
    EXPECT_FALSE(isReachedAfter(0.2)) << "uncovered in the first one's time";
    EXPECT_TRUE(isReachedAfter(0.2));
}

}  // namespace
