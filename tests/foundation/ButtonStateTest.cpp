#include <gtest/gtest.h>

#include "engine/ui/Picture.h"
#include "foundation/widgets/CoreButtonState.h"
#include "support/SmallApp.h"

namespace {

TEST(CoreButtonState, ShowsThePictureOfItsState) {
    SmallApp app({{"scenes/Star.xml", R"(<scene><object name="Star" size="60 60"><Picture name="icons/home"/>
                     <CoreButtonState states="icons/star|icons/crown" state="1"/></object></scene>)"}});
    app.driver.Open("Star");
    auto& star = app.driver.Get<casino::CoreButtonState>("Star");
    const auto& picture = star.Need<engine::Picture>();
    EXPECT_EQ(picture.Name(), "icons/crown");
    star.SetState(0);
    EXPECT_EQ(picture.Name(), "icons/star");
    for (const int without : {-1, 2}) star.SetState(without);
    EXPECT_EQ(star.GetState(), 0);
    EXPECT_EQ(picture.Name(), "icons/star");
}

}  // namespace
