#include <gtest/gtest.h>

#include "support/SmallApp.h"

namespace {

using engine::Is;

std::string Book(bool wraps) {
    return fmt::format(R"(<scene><object size="1280 720">
        <Pager pages="Sheet*" next="Next" previous="Previous" pageNumber="PageNumber" wraps="{}"/>
        <grid count="3"><object name="Sheet{{n}}" size="600 300"/></grid>
        <use prefab="ui/round-button" name="Previous" at="400 500" icon="icons/previous"/>
        <object name="PageNumber" at="480 500" size="100 62"><Label style="number"/></object>
        <use prefab="ui/round-button" name="Next" at="600 500" icon="icons/next"/>
      </object></scene>)",
                       wraps);
}

TEST(Pager, EndsAtItsFirstAndLastPageUnlessItWraps) {
    SmallApp app({{"scenes/Plain.xml", Book(false)}, {"scenes/Round.xml", Book(true)}});
    const auto turn = [&](const char* button, int toPage) {
        app.driver.Tap(button);
        app.driver.Expect("PageNumber", fmt::format("{} / 3", toPage));
        for (int page = 1; page <= 3; ++page)
            EXPECT_EQ(app.driver.Find(fmt::format("Sheet{}", page)).IsActive(), page == toPage);
    };
    app.driver.Open("Plain");
    app.driver.Expect("Previous", Is::Dead);
    turn("Next", 2);
    turn("Next", 3);
    app.driver.Expect("Next", Is::Dead);

    app.driver.Open("Round");
    turn("Previous", 3);
    turn("Next", 1);
}

}  // namespace
