// Every game's own script comes true, and every picture that it takes passes the check.
#include <gmock/gmock.h>

#include "engine/Log.h"
#include "support/GameScene.h"
#include "support/GameScript.h"

namespace {

class Script : public testing::TestWithParam<std::string> {};

TEST_P(Script, ComesTrueAndLooksRight) {
    engine::log::Clear();
    const GameScript::Result result = GameScript::Play(GetParam());
    if (const std::string complaints = result.Complaints(); !complaints.empty()) ADD_FAILURE() << complaints;
    EXPECT_FALSE(result.shots.empty()) << "it takes no picture";
    for (const engine::log::Line& line : engine::log::Lines())
        EXPECT_THAT(line.text, testing::Not(testing::StartsWith("No sound")));
}

INSTANTIATE_TEST_SUITE_P(, Script, testing::ValuesIn(GameScript::All()),
                         [](const auto& scene) { return scene.param; });

TEST(Scripts, EveryGameHasOne) {
    const std::vector<std::string> scripts = GameScript::All();
    for (const GameScene& scene : GameScene::All()) EXPECT_THAT(scripts, testing::Contains(scene.name));
}

}  // namespace
