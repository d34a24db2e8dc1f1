// The whole app with the operator's service: what a player does on an evening, in one go, in each build that
// plays. The scripts are in roads/.
#include <gtest/gtest.h>

#include "RunProgram.h"

namespace {

class Road : public testing::TestWithParam<std::string> {
protected:
    Ending Play(const std::string& script) const {
        return app.Play("tests/app/roads/" + script + ".play",
                        fmt::format("--app {} --data {}", GetParam(), ForShell(app.home / "data")));
    }

    InstalledCasino app;
    RunningService& service = app.service;
};

TEST_P(Road, FromTheIconThroughTenRoundsAndHome) {
    int balance = 7'000;
    service.Change("Greta", {{"balance", balance}});
    const Ending run = Play(GetParam());
    ASSERT_EQ(run.exitCode, 0) << run.output;

    const auto rounds = service.Rounds("Greta");
    ASSERT_EQ(rounds.size(), 10u);
    for (const auto& round : rounds) balance += round["win"].get<int>() - round["bet"].get<int>();
    EXPECT_EQ(service.Account("Greta")["balance"], balance);
    // The script prints the credits that the table shows last.
    EXPECT_NE(run.output.find(fmt::format("{},{:03}\n", balance / 1000, balance % 1000)), std::string::npos)
        << run.output;
    if (!GetParam().starts_with("poker")) return;

    EXPECT_EQ(rounds.front()["bet"].get<int>() * 5, rounds.back()["bet"].get<int>() * 3)
        << "three hands, then five";
    const Ending again = Play(GetParam() + "-again");
    EXPECT_EQ(again.exitCode, 0) << again.output;
}

class ClubRoad : public Road {};

TEST_P(ClubRoad, FromBasicToGold) {
    const Ending run = Play("club");
    ASSERT_EQ(run.exitCode, 0) << run.output;
    EXPECT_EQ(service.Account("Bea")["points"], 191);
}

INSTANTIATE_TEST_SUITE_P(, ClubRoad, testing::Values("keno"));
INSTANTIATE_TEST_SUITE_P(, Road, testing::Values("keno", "keno-tablet", "poker", "poker-tablet"),
                         [](const auto& build) {
                             std::string name = build.param;
                             std::ranges::replace(name, '-', '_');
                             return name;
                         });

}  // namespace
