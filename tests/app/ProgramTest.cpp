// The program as people and other programs start it.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "RunProgram.h"
#include "app/CommandLine.h"

using testing::HasSubstr;
using testing::MatchesRegex;

namespace {

Ending PlayScript(const std::string& script, const std::string& options = "") {
    const InstalledCasino app;
    return app.Play(app.home.Write("program-test.play", script), options);
}

TEST(Program, AScriptEndsWithWhatTheRunCost) {
    const char* const summary =
        "frames [0-9]+, median [0-9.]+ ms, p99 [0-9.]+ ms, objects [0-9]+, memory [0-9]+ MB";
    const Ending good = PlayScript("scene Gallery\nexpect \"START\" alive\n");
    EXPECT_EQ(good.exitCode, 0) << good.output;
    EXPECT_THAT(good.LastLine(), MatchesRegex(summary));

    const Ending bad = PlayScript("scene Gallery\n\ntap Nobody\n");
    EXPECT_EQ(bad.exitCode, 1);
    EXPECT_THAT(bad.output, HasSubstr("program-test.play:3: tap Nobody: Nobody is absent"));
    EXPECT_THAT(bad.LastLine(), MatchesRegex(summary));
}

TEST(Program, FollowsTheLinkThatItIsStartedBy) {
    const Ending run =
        PlayScript("until FirstNameField alive\n", "--open 'kestrava://open?web_redirect=signup'");
    EXPECT_EQ(run.exitCode, 0) << run.output;
}

TEST(Program, EndsInGoodOrderWhenItsTerminalCloses) {
    const InstalledCasino app;
    const Ending run = RunInShell(fmt::format(
        "cd {} && export HOME={} SDL_VIDEODRIVER=dummy SDL_AUDIODRIVER=dummy; {} --settings {} --data {} & "
        "while kill -0 $! && [ ! -e {} ]; do sleep 0.05; done; kill -HUP $!; wait $!",
        ForShell(SourcePath("")), ForShell(app.home.Path()), ForShell(BuildPath("bin/casino")),
        ForShell(app.home / "settings.json"), ForShell(app.home / "data"),
        ForShell(app.home / "data/preferences.db")));
    EXPECT_EQ(run.exitCode, 0) << run.output;
}

TEST(Program, EndsWhenItsFirstSceneCannotBeOpened) {
    const TemporaryFolder data;
    const Ending run = RunInShell(
        fmt::format("SDL_VIDEODRIVER=dummy SDL_AUDIODRIVER=dummy timeout 60 {} --scene HalbrekKino --data {}",
                    ForShell(BuildPath("bin/casino")), ForShell(data.Path())));
    EXPECT_EQ(run.exitCode, 1);
    EXPECT_THAT(run.output, HasSubstr("there is no scenes/HalbrekKino.xml"));
}

TEST(Program, PlaysNoScriptAgainstTheOperatorsRealService) {
    const InstalledCasino app;
    auto values = nlohmann::json::parse(std::ifstream(app.home / "settings.json"));
    values["service"] = "https://casino.example/";
    std::ofstream(app.home / "settings.json") << values;
    const Ending run = app.Play(app.home.Write("program-test.play", "tree\n"));
    EXPECT_EQ(run.exitCode, 1);
    EXPECT_THAT(run.output, HasSubstr("a script plays only against a service on this machine"));
}

TEST(Program, TheUprightLobbyTakesASizeEitherWay) {
    for (const char* size : {"540x960", "960x540"}) {
        std::array<std::string, 8> words{"casino",     "--app",  "poker", "--lobby",
                                         "redesigned", "--size", size,    "--data=/tmp"};
        std::array<char*, words.size()> pointers;
        std::ranges::transform(words, pointers.begin(), [](std::string& word) { return word.data(); });
        const auto options = casino::CommandLine::Read(words.size(), pointers.data());
        ASSERT_TRUE(std::holds_alternative<casino::CommandLine>(options));
        EXPECT_EQ(std::get<casino::CommandLine>(options).width, 960) << "it turns the window itself";
        EXPECT_EQ(std::get<casino::CommandLine>(options).height, 540);
    }
}

TEST(Program, SaysWhatItDoesNotUnderstand) {
    for (const std::string options : {"--jump", "--seed", "--seed 5", "--size 1280", "--size 0x0"}) {
        const Ending run = RunProgram("casino " + options);
        EXPECT_EQ(run.exitCode, 2) << options;
        EXPECT_THAT(run.output, MatchesRegex("[^\n]+\nRun with --help for more information.\n")) << options;
    }
    EXPECT_EQ(PlayScript("tree", "--settings /nowhere.json").exitCode, 1);
}

}  // namespace
