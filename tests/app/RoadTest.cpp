// The whole app with the operator's service: what a player does on an evening, in one go.
#include <gtest/gtest.h>

#include "RunProgram.h"
#include "support/Paths.h"
#include "support/RunningService.h"

namespace {

TEST(Road, FromTheIconThroughTenRoundsAndHome) {
    const RunningService service;
    const std::filesystem::path settings = service.Data() / "settings.json";
    auto values = nlohmann::json::parse(std::ifstream(SourcePath("settings.json")));
    values["service"] = values["content"] = service.Address();
    std::ofstream(settings) << values;

    const Ending run =
        RunCasino("--script " + SourcePath("tests/app/road.play") + " --settings " + settings.string());
    EXPECT_EQ(run.exitCode, 0) << run.output;
    const auto rounds = service.Rounds("Greta");
    ASSERT_EQ(rounds.size(), 10u);
    EXPECT_EQ(service.Account("Greta")["balance"], rounds.back()["balance"]);
}

}  // namespace
