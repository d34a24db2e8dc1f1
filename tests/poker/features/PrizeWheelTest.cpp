#include <gtest/gtest.h>

#include "engine/core/Random.h"
#include "poker/features/wheel/PrizeWheel.h"
#include "support/SmallApp.h"

namespace casino::poker {
namespace {

TEST(PrizeWheel, TurnsTheWayThatItIsToldAndStopsWithTheSegmentUnderThePointer) {
    SmallApp app(
        {{"scenes/Wheel.xml", R"(<scene><object name="Stand"><PrizeWheel wheel="Disc" segments="Slice*"/>
        <object name="Disc" size="200 200">
          <grid count="8" first="0"><object name="Slice{n}" anchor="top" size="20 20" pivot="0.5 5">
            <object name="Tip{n}" anchor="top"/>
          </object></grid>
        </object></object></scene>)"}});
    app.driver.Open("Wheel");
    auto& wheel = engine::Driver::Get<PrizeWheel>("Stand");
    const engine::SceneObject& disc = engine::Driver::Find("Disc");
    const engine::Vec2 top = engine::Driver::Find("Tip0").WorldPosition();

    const struct {
        int segment;
        bool isClockwise;
        float way;
    } turns[] = {{3, true, 495},   {3, true, 720},   {1, true, 630},
                 {7, false, -450}, {7, false, -720}, {0, false, -675}};
    for (const auto& [segment, isClockwise, way] : turns) {
        wheel.TurnTo(segment, {.seconds = 1, .fullTurns = 1, .isClockwise = isClockwise});
        float turned = 0;
        while (wheel.IsTurning()) {
            const float before = disc.rotation;
            app.driver.Frame();
            turned += std::remainder(disc.rotation - before, 360.f);
        }
        EXPECT_NEAR(turned, way, 0.1);
        EXPECT_EQ(wheel.SegmentUnderPointer(), segment);
        const engine::Vec2 tip = engine::Driver::Find("Tip" + std::to_string(segment)).WorldPosition();
        EXPECT_NEAR(tip.x, top.x, 0.1);
        EXPECT_NEAR(tip.y, top.y, 0.1);
    }
}

TEST(PrizeWheel, EveryIndexComesAsOftenAsItsWeightSays) {
    engine::TheRandom().Seed(1);
    constexpr std::array weights{0, 1, 0, 6, 3};
    std::array<int, weights.size()> counts{};
    for (int draw = 0; draw < 20'000; ++draw) ++counts.at(casino::DrawByWeight(weights));
    for (size_t index = 0; index < weights.size(); ++index)
        EXPECT_NEAR(counts[index], 2000 * weights[index], 4 * std::sqrt(2000 * weights[index]));
}

}  // namespace
}  // namespace casino::poker
