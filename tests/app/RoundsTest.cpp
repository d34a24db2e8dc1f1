// The tool that measures what games pay.
#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include "RunProgram.h"

using testing::HasSubstr;

namespace {

nlohmann::json Measure(const std::string& options) {
    const Ending run = RunProgram("rounds " + options);
    EXPECT_EQ(run.exitCode, 0) << run.output;
    return nlohmann::json::parse(run.LastLine());
}

TEST(Rounds, MeasuresTheReturnAndItsError) {
    // Two spots pay 15 for both, and nothing else.
    const double chance = 20.0 / 80 * 19 / 79, error = 15 * std::sqrt(chance * (1 - chance) / 1000);
    const auto line = Measure("ClassicKeno --picks 2 --bet 3 --count 1000 --seed 5");
    EXPECT_EQ(line["staked"], 3000);
    EXPECT_NEAR(line["return"], 15 * chance, 3 * error);
    EXPECT_NEAR(line["error"], error, error / 4);
    EXPECT_EQ(line["objects_after"], line["objects_before"]);
}

TEST(Rounds, BetsOnEveryBoardAndHand) {
    EXPECT_EQ(Measure("OBClassic_5 --bet 1 --count 2")["staked"], 2 * 5);
    EXPECT_EQ(Measure("SorrelinDraw_3H --bet max --count 2")["staked"], 2 * 3 * 5);
}

TEST(Rounds, HoldsByTheRowsAndSaysWhatThePlayerIsShown) {
    // A player who held only what already pays would get back about half of the stakes.
    const auto line = Measure("BlackJack_3H --bet max --count 1000 --exact");
    EXPECT_GT(line["return"], 0.7);
    EXPECT_NEAR(line["shown"], line["exact"], 0.0001);
    EXPECT_THAT(RunProgram("rounds SorrelinDraw_3H --tables").output,
                HasSubstr(R"({"paytable":"F0SF0","shown":0.9954})"));
}

TEST(Rounds, PlacesASideBet) {
    const auto line = Measure("DoublePSL_3H --bet 5 --side 1 --count 2");
    EXPECT_EQ(line["side"], 1);
    EXPECT_EQ(line["staked"], 2 * 3 * 6);
}

TEST(Rounds, ListsTheGamesButNoMenu) {
    const std::string list = RunProgram("rounds --list").output;
    EXPECT_THAT(list, HasSubstr(R"({"scene":"ClassicKeno","game":"KenoClassic","kind":"keno"})"));
    EXPECT_THAT(list, HasSubstr(R"("kind":"poker")"));
    EXPECT_THAT(list, testing::Not(HasSubstr("_ROOT")));
}

TEST(Rounds, RefusesWhatMakesNoSense) {
    for (const std::string options :
         {"", "Gallery", "ClassicKeno --pick 6", "ClassicKeno --count x", "ClassicKeno --bet 0",
          "ClassicKeno --bet 11", "ClassicKeno --picks 11", "HalbrekKeno --picks 8", "ClassicKeno --tables",
          "SorrelinDraw_3H --level 1", "SorrelinDraw_3H --side 1"})
        EXPECT_NE(RunProgram("rounds " + options).exitCode, 0) << options;
}

}  // namespace
