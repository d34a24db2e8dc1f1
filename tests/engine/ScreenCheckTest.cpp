// The screen check finds faults that were put in on purpose, and passes what only looks like a fault.
#include <gmock/gmock.h>

#include "engine/core/Tween.h"
#include "engine/play/ScreenCheck.h"
#include "support/SmallApp.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

const std::string button = R"(<object name="Plus" at="100 40" size="60 60"><Button/></object>)";
const std::string bar = R"(<object name="Bar" size="1280 58" layer="101" blocks="true"><Shade/></object>)";
const std::string text = R"(<object name="Win" at="100 45" size="200 30"><Label text="YOU WIN"/></object>)";
const std::string other = R"(<object name="Bet" at="120 50" size="200 30"><Label text="BET 10"/></object>)";

std::vector<std::string> FaultsOf(const std::string& objects, const std::function<void()>& prepare = {},
                                  int height = 720) {
    SmallApp app({{"scenes/Screen.xml", "<scene>" + objects + "</scene>"}}, 1280, height);
    app.driver.Open("Screen");
    if (prepare) prepare();
    return CheckScreen(app.driver);
}

TEST(ScreenCheck, NamesTheObjectAndItsFault) {
    const std::pair<std::string, const char*> cases[] = {
        {button + bar, "Plus is covered by Bar"},
        {button + R"(<object name="Trainer" size="400 200" layer="101" blocks="true"><Shade/></object>)",
         "Plus is covered by Trainer"},
        {button + R"(<object name="Tile" size="400 200"><Shade/><Button/></object>)",
         "Plus is covered by Tile"},
        {button + R"(<object name="Minus" at="150 40" size="60 60"><Button/></object>)",
         "Plus is covered by Minus"},
        {R"(<object name="Plus" at="1250 40" size="60 60"><Button/></object>)", "Plus is off the screen"},
        {R"(<object name="Box" size="130 200" clips="true">)" + button + "</object>", "Box/Plus is cut off"},
        {text + bar, "Win \"YOU WIN\" is cut off by Bar"},
        {R"(<object name="Box" size="200 200" clips="true">)" + text + "</object>",
         "Box/Win \"YOU WIN\" is cut off"},
        {R"(<object name="Win" at="100 45" size="40 30"><Label text="YOU WIN"/></object>)", "does not fit"},
        {R"(<object name="Box" size="400 400" scale="0.5 0.5">)" + text + "</object>", "is too small: 11.0"},
        {text + other, "Bet \"BET 10\" overlaps Win \"YOU WIN\""},
    };
    for (const auto& [objects, fault] : cases)
        EXPECT_THAT(FaultsOf(objects), ElementsAre(HasSubstr(fault))) << objects;
}

TEST(ScreenCheck, LetsTextsBeSmallerOnTablets) {
    const auto faultsAt = [](const std::string& scale) {
        const std::string box = R"(<object name="Box" size="400 400" scale=")" + scale + " " + scale + "\">";
        return FaultsOf(box + text + "</object>", {}, 800);
    };
    EXPECT_THAT(faultsAt("0.5"), IsEmpty());
    EXPECT_THAT(faultsAt("0.4"), ElementsAre(HasSubstr("is too small: 8.8")));
}

TEST(ScreenCheck, PassesWhatIsMeantSo) {
    const std::string cases[] = {
        text + other + button + bar +
            R"(<object name="Shade" stretch="0" layer="102" blocks="true"><Shade/></object>)",
        text + R"(<object name="Banner" size="400 200"><Shade/>)" + other + "</object>",
        R"(<object name="Tile" size="400 200"><Button/></object>)" + button,
        button + R"(<object name="Plate" size="400 200" blocks="true"><Shade/></object>)",
        R"(<object name="Drawer" at="-400 0" size="400 720">)" + button + "</object>",
        R"(<use prefab="ui/scroll-view" size="400 60"><object name="Content" size="400 900">)" + text +
            "</object></use>",
    };
    for (const std::string& objects : cases) EXPECT_THAT(FaultsOf(objects), IsEmpty()) << objects;
    EXPECT_THAT(FaultsOf(text + other, [] { MoveTo(Driver::Find("Bet"), {600, 600}, 10); }), IsEmpty());
}

}  // namespace
