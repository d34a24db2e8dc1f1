#include <gtest/gtest.h>

#include "foundation/DefaultAnswer.h"
#include "poker/features/wheel/SpinPrompt.h"
#include "support/SmallApp.h"

namespace casino::poker {
namespace {

class Prompted : public SmallApp {
public:
    explicit Prompted(const std::string& fields)
        : SmallApp({{"scenes/Wait.xml", R"(<scene><object name="Table" size="1280 720"><Shade/>
              <object name="Prompt" stretch="0" blocks="true" active="false"><SpinPrompt )" +
                                            fields + "/></object></object></scene>"}}) {
        driver.Open("Wait");
    }

    // Whether the wheel is to turn clockwise; nothing if the prompt is still waiting.
    std::optional<bool> AnswerTo(const std::function<void()>& act) {
        SpinPrompt& prompt = engine::Driver::Get<SpinPrompt>("Prompt");
        if (!prompt.Object().IsActive())
            engine::Driver::Get<engine::Component>("Table").Start(prompt.Await());
        driver.Frame();
        act();
        driver.Wait(0.1);
        return prompt.Object().IsActive() ? std::nullopt : std::optional(prompt.IsClockwise());
    }
    std::optional<bool> AnswerToDrag(engine::Vec2 from, engine::Vec2 by) {
        return AnswerTo([&] { driver.DragFrom(from, by); });
    }
};

TEST(SpinPrompt, APushTakesThatSideOfTheWheelAlongAndATapIsNone) {
    const struct {
        engine::Vec2 from, by;
        std::optional<bool> isClockwise;
    } pushes[]{{{800, 300}, {0, 0}, std::nullopt}, {{800, 300}, {10, 90}, true},
               {{800, 300}, {-300, -90}, false},   {{400, 300}, {10, 90}, false},
               {{400, 300}, {0, -90}, true},       {{400, 300}, {90, 0}, true}};
    Prompted app(R"(gesture="Push")");
    for (const auto& [from, by, isClockwise] : pushes)
        EXPECT_EQ(app.AnswerToDrag(from, by), isClockwise) << from.x << " by " << by.x << " " << by.y;
}

TEST(SpinPrompt, AnAnswerWithoutADirectionIsClockwiseUnlessTheLastOneIsKept) {
    for (const bool keeps : {false, true}) {
        Prompted app(fmt::format(R"(gesture="Swipe" keepsDirection="{}")", keeps));
        EXPECT_EQ(app.AnswerToDrag({640, 300}, {90, -70}), false);
        EXPECT_EQ(app.AnswerTo(DefaultAnswer::Give), !keeps);
    }
}

}  // namespace
}  // namespace casino::poker
