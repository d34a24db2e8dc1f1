// The hands and eyes of tests and scripts: they can do what a player can, and nothing else.
#include <csignal>
#include <thread>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "engine/core/World.h"
#include "engine/draw/Window.h"
#include "engine/play/Monkey.h"
#include "engine/play/ScriptPlayer.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextField.h"
#include "support/SmallApp.h"

using namespace engine;
using testing::HasSubstr;
using testing::StartsWith;

namespace {

// Counts the presses of its button, and shows each a little later.
class Counter : public Component {
public:
    int count = 0;

protected:
    void Describe(Fields& fields) override { fields("label", label)("failsAt", failsAt); }
    void OnEnable() override {
        Listen(Need<Button>().OnClick, std::function<void()>([this] {
                   if (++count == failsAt) throw std::runtime_error("too much");
                   After(0.5, [this] { label->SetText(fmt::format("<b>{}</b>\npresses", count)); });
               }));
    }

private:
    Ref<Label> label;
    int failsAt = 0;
};
REGISTER_COMPONENT(Counter);

const std::string room = R"(<scene>
  <object name="Bar" at="0 600" size="1280 120">
    <object name="Start" size="200 100"><Button/><Counter label="Result"/>
      <object name="Text" size="200 100"><Label text="START"/></object></object>
    <object name="Stop" at="210 0" size="100 100"><Button interactable="false"/></object>
    <object name="Away" at="1300 0" size="100 100"><Button/></object>
    <object name="Asleep" active="false"><object name="Inner" size="100 100"><Button/></object></object>
    <object name="Name" at="420 0" size="200 100"><TextField/></object>
  </object>
  <object name="Result" size="300 50"><Label text="nothing"/></object>
  <object name="Table"><object name="Start" size="100 100" at="0 100"><Button/></object></object>
  <object name="Panel" at="0 100" size="100 100" blocks="true"/>
</scene>)";
const std::string trap = R"(<scene>
  <object name="Trap" size="200 200"><Button/><Counter label="Text" failsAt="3"/>
    <object name="Text" size="10 10"><Label/></object></object>
</scene>)";
const std::string twins = R"(<scene>
  <object name="Twin" size="200 200"><Button/></object>
  <object name="Twin" at="300 0" size="200 200"><Button/></object>
  <object name="Lid" size="200 200" blocks="true"/>
</scene>)";
const std::map<std::string, std::string> files = {
    {"scenes/Room.xml", room}, {"scenes/Trap.xml", trap}, {"scenes/Twins.xml", twins}};

class Play : public testing::Test {
protected:
    Play() { app.driver.Open("Room"); }

    template <class Step>
    static std::string Failure(const Step& step) {
        try {
            step();
        } catch (const DriverFailure& failure) {
            return failure.what();
        }
        return "none";
    }

    // What a script prints, and at its end why it failed.
    std::string Run(const std::string& script, uint64_t seed = 1) const {
        std::istringstream text(script);
        std::ostringstream output;
        const std::string failure =
            Failure([&] { ScriptPlayer(text, "test.play").Play(app.driver, seed, output); });
        return output.str() + (failure == "none" ? "" : failure);
    }

    mutable SmallApp app{files};
    Driver& driver = app.driver;
};

TEST_F(Play, TapsWhatAFingerCouldAndSaysWhyNotOtherwise) {
    const std::pair<const char*, const char*> cases[] = {
        {"Nobody", "Nobody is absent"},
        {"Stop", "Stop is dead: it cannot be pressed now"},
        {"Result", "Result is dead: nothing there can be pressed"},
        {"Away", "Away is off the screen"},
        {"Inner", "Inner is hidden: Bar/Asleep is not active"},
        {"Table/Start", "Table/Start is covered by Panel"},
    };
    for (const auto& [target, reason] : cases)
        EXPECT_THAT(Failure([&, name = target] { driver.Tap(name); }), HasSubstr(reason));
    // A failing test names its own line.
    EXPECT_THAT(Failure([&] { driver.Tap("Nobody"); }),
                StartsWith(fmt::format("PlayTest.cpp:{}: ", __LINE__ - 1)));

    // Of two objects with the same name, it taps the one that can be pressed; a text stands for its button.
    driver.Tap("Start");
    driver.Tap("Bar/Start");
    driver.Tap("'START'");
    EXPECT_EQ(driver.Get<Counter>("Bar/Start").count, 3);
}

TEST_F(Play, WaitsInGameTimeForWhatComes) {
    const double before = TheWorld().Now();
    driver.Tap("Start");
    driver.Expect("Result", "nothing");
    driver.Until("Result", "1 presses");
    EXPECT_NEAR(TheWorld().Now() - before, 0.5, 0.1);
    driver.Expect("Stop", Is::Dead);
    driver.Expect("Panel", Is::Shown);
    driver.Expect("Inner", Is::Gone);
    driver.Find("Panel").Destroy();
    driver.Until("Panel", Is::Gone);
    driver.Expect("Table/Start", Is::Alive);
    EXPECT_THAT(Failure([&] { driver.Expect("Result", "2 presses"); }),
                HasSubstr("Result is \"1 presses\", not \"2 presses\""));
    EXPECT_THAT(Failure([&] { driver.Until("Start", Is::Gone); }),
                HasSubstr("Start is still there after 120 s"));
    EXPECT_GE(TheWorld().Now() - before, 120);
}

TEST_F(Play, ReadsScriptsAndNamesTheFailingLine) {
    EXPECT_EQ(Run("# a remark\n\n  tap \"START\"\nuntil Result \"1 presses\"\nprint Result\n"),
              "1 presses\n");
    EXPECT_EQ(Run("tap Name\ntype \"a \\\"b\\\"\"\nkey Backspace"), "");
    EXPECT_EQ(driver.Get<TextField>("Name").Text(), "a \"b");
    EXPECT_EQ(Run("print Result\ntap Stop\nprint Result"),
              "1 presses\ntest.play:2: tap Stop: Stop is dead: it cannot be pressed now");

    // A script with a step that makes no sense is not played at all.
    EXPECT_EQ(Run("print Result\njump"), "test.play:2: jump: there is no such step");
    EXPECT_EQ(Run("drag Result 5 far"), "test.play:1: drag Result 5 far: usage: drag TARGET DX DY");
    EXPECT_EQ(Run("expect Result happy"), "test.play:1: expect Result happy: usage: expect TARGET CONDITION");
    EXPECT_EQ(Run("type \"open"), "test.play:1: type \"open: a text lacks its closing quote");
}

TEST_F(Play, AnErrorOfTheAppEndsTheRun) {
    EXPECT_THAT(Run("scene Nowhere"), HasSubstr("Nowhere.xml"));
    EXPECT_THAT(Run("scene Trap\ntap Trap\ntap Trap\ntap Trap\nwait 100"),
                HasSubstr("test.play:4: tap Trap: the app failed: Failure in Counter of Trap: too much"));
}

TEST_F(Play, TheMonkeyTouchesWhatItAimedAtAmongThingsOfOneName) {
    EXPECT_EQ(Run("scene Twins\nplay 60"), "");
}

TEST_F(Play, TheMonkeyFindsTheTrapAndTheSeedFindsItAgain) {
    const auto play = [this] {
        // Without the pause, the second run's first tap would make a double tap with the last one before it.
        EXPECT_THAT(Run("scene Trap\nwait 1\nplay 60", 7), HasSubstr("too much"));
        return log::Lines().back().text;
    };
    const std::string steps = play();
    EXPECT_THAT(steps, StartsWith("What the monkey did before that:\ntap Trap\n"));
    EXPECT_EQ(play(), steps);
}

TEST(Playing, WorkOfOtherThreadsIsDoneInTheNextFrame) {
    const SmallApp app;
    std::thread::id doneBy;
    std::thread([&] { RunOnMainThread([&] { doneBy = std::this_thread::get_id(); }); }).join();
    EXPECT_EQ(doneBy, std::thread::id());
    TheEngine().Frame(0.1, false);
    EXPECT_EQ(doneBy, std::this_thread::get_id());
}

TEST(Playing, ALineThatBreaksOffEndsNoRun) {
    std::signal(SIGPIPE, SIG_DFL);
    const SmallApp app;
    std::raise(SIGPIPE);
}

TEST(Playing, TheSameSeedGivesTheSameRunToTheLastPixel) {
    const auto play = [](uint64_t seed) {
        const SmallApp app(files);
        Driver driver(seed);
        driver.Open("Room");
        Monkey(driver, seed).Play(10);
        TheEngine().Draw();
        std::vector<uint32_t> pixels;
        const Bitmap screen = TheWindow().Capture();
        for (int y = 0; y < screen.Height(); ++y)
            pixels.insert(pixels.end(), screen.Row(y), screen.Row(y) + screen.Width());
        return std::pair(TheRandom()(), pixels);
    };
    const auto first = play(3);
    EXPECT_TRUE(first == play(3));
    EXPECT_FALSE(first == play(4));
}

}  // namespace
