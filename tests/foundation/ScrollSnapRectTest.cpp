#include <gtest/gtest.h>

#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "foundation/widgets/ScrollSnapRect.h"
#include "support/SmallApp.h"

namespace casino {
namespace {

class PagedScrolling : public testing::Test {
protected:
    PagedScrolling() { app.driver.Open("Paged"); }

    ScrollSnapRect& Pages() { return engine::Driver::Get<ScrollSnapRect>("Pages"); }
    // Where the pages come to rest.
    int Settled() {
        app.driver.Wait(1);
        const int page = Pages().CurrentPage();
        EXPECT_EQ(engine::Driver::Find("Content").at.x, -600.0f * static_cast<float>(page));
        return page;
    }

    SmallApp app{{"scenes/Paged.xml", R"(<scene>
        <object name="Pages" size="600 300">
          <ScrollSnapRect nextButton="Next" pageSelectionIcons="Dots" selectedPage="ui/badge" unselectedPage="ui/pill"/>
          <object name="Content"><grid count="3"><object name="Page{n}"><Button/></object></grid></object>
        </object>
        <object name="Dots"><grid count="3"><object name="Dot{n}"><Picture/></object></grid></object>
        <use prefab="ui/button" name="Next" at="0 400"/></scene>)"}};
};

TEST_F(PagedScrolling, ASwipeTurnsThePageAndAShortOneDoesNot) {
    app.driver.DragFrom({400, 100}, {-90, 0});
    EXPECT_EQ(Settled(), 0);
    app.driver.DragFrom({400, 100}, {-150, 0});
    EXPECT_EQ(Settled(), 1);
    EXPECT_EQ(engine::Driver::Get<engine::Picture>("Dot2").Name(), "ui/badge");
    EXPECT_EQ(engine::Driver::Get<engine::Picture>("Dot1").Name(), "ui/pill");
    app.driver.DragFrom({200, 100}, {150, 0});
    EXPECT_EQ(Settled(), 0);
}

TEST_F(PagedScrolling, TheButtonStopsAtTheEndAndTimeGoesRound) {
    for (int reset = 0; reset < 3; ++reset) Pages().Reset();
    for (const int page : {1, 2, 2}) {
        app.driver.Tap("Next");
        EXPECT_EQ(Settled(), page);
    }
    app.driver.Wait(3.5);
    EXPECT_EQ(Settled(), 0);
    app.driver.Wait(7);
    EXPECT_EQ(Settled(), 1);
}

TEST_F(PagedScrolling, AKeyPressesOnlyThePageThatShows) {
    std::vector<int> pressed;
    for (const int page : {1, 2, 3})
        engine::Driver::Get<engine::Button>(fmt::format("Page{}", page)).OnClick.Add([&pressed, page] {
            pressed.push_back(page);
        });
    app.driver.Key("Tab");
    app.driver.Key("Return");
    app.driver.Wait(5);
    app.driver.Key("Return");
    EXPECT_EQ(pressed, std::vector{1}) << "page 1 has gone";
    app.driver.Key("Tab");
    app.driver.Key("Return");
    EXPECT_EQ(pressed, (std::vector{1, 2}));
}

TEST_F(PagedScrolling, NoPagesAreNoError) {
    for (const auto& page : engine::Driver::Find("Content").Children()) page->SetActive(false);
    Pages().Reset();
    app.driver.Tap("Next");
    app.driver.Wait(5);
    EXPECT_EQ(Settled(), 0);
}

}  // namespace
}  // namespace casino
