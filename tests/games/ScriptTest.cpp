// Every game does what its own script expects, and every picture that the script takes passes the check.
#include <gmock/gmock.h>

#include "engine/Log.h"
#include "support/GameScene.h"
#include "support/GameScript.h"
#include "support/Paths.h"

namespace {

// Windows of different sizes test different pixels. Every wheel, reel and die also appears on a table of one
// or three hands, and so in the largest window.
GameScript::Size WindowFor(std::string_view scene) {
    if (scene.ends_with("_1H") || scene.ends_with("_3H")) return {2560, 1440};
    if (scene.ends_with("_5H")) return {1920, 1080};
    if (scene.ends_with("H")) return {1280, 720};
    return {1447, 809};
}

class Script : public testing::TestWithParam<std::string> {};

TEST_P(Script, ComesTrueAndLooksRight) {
    engine::log::Clear();
    const GameScript::Result result = GameScript::Play(GetParam(), WindowFor(GetParam()));
    if (const std::string complaints = result.Complaints(); !complaints.empty()) ADD_FAILURE() << complaints;
    EXPECT_FALSE(result.shots.empty()) << "it takes no picture";
    for (const engine::log::Line& line : engine::log::Lines())
        EXPECT_THAT(line.text, testing::Not(testing::StartsWith("No sound")));
}

INSTANTIATE_TEST_SUITE_P(, Script, testing::ValuesIn(GameScript::All()),
                         [](const auto& scene) { return scene.param; });

TEST(Scripts, EveryGameHasOneAndEachIsPlayed) {
    const std::vector<std::string> played = GameScript::All();
    for (const GameScene& scene : GameScene::All()) EXPECT_THAT(played, testing::Contains(scene.name));
    for (const std::filesystem::path& file : std::filesystem::directory_iterator(SourcePath("tests/games")))
        if (file.extension() == ".play") {
            EXPECT_THAT(played, testing::Contains(testing::MatchesRegex(file.stem().native() + "(_.*)?")));
        }
}

// The cases are run game by game, by these names.
TEST(Scripts, EveryCaseWithAParameterIsThatOfAGame) {
    const std::vector<std::string> scripts = GameScript::All();
    const testing::UnitTest& program = *testing::UnitTest::GetInstance();
    for (int suite = 0; suite < program.total_test_suite_count(); ++suite)
        for (int test = 0; test < program.GetTestSuite(suite)->total_test_count(); ++test) {
            const std::string name = program.GetTestSuite(suite)->GetTestInfo(test)->name();
            if (const size_t slash = name.find('/'); slash != name.npos) {
                EXPECT_THAT(scripts, testing::Contains(name.substr(slash + 1))) << name;
            }
        }
}

}  // namespace
