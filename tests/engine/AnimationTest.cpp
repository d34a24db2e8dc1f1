// What plays by itself: clips, flipbooks, and what they tell others.
#include <gtest/gtest.h>

#include "engine/animation/AnimationRelays.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Flipbook.h"
#include "support/SmallApp.h"

using namespace engine;

TEST(Animator, PlaysItsClipsAndPutsPartsBack) {
    SmallApp app({{"animations/test.xml", R"(<animations>
      <clip name="Idle" loops="true"><part name="Arm" rotation="0: 0, 1: 90 Linear"/><mark name="beat" at="0.5"/></clip>
      <clip name="Jump" then="Run"><part name="." at="0: 0 0, 1: 0 -100 Linear" alpha="0: 0.5"/><mark name="top" at="1"/></clip>
      <clip name="Run" loops="true"><part name="." at="0: 10 0"/></clip>
    </animations>)"},
                  {"scenes/Test.xml", R"(<scene><object name="Man" at="50 500">
                      <Animator file="test" play="Idle"/><object name="Arm" rotation="10"/></object></scene>)"}});
    app.driver.Open("Test");
    auto& animator = Driver::Get<Animator>("Man");
    const SceneObject &man = animator.Object(), &arm = man.Need("Arm");
    std::string heard;
    animator.OnMark.Add([&](const std::string& mark) { heard += mark + " "; });
    animator.OnEnded.Add([&](const std::string& clip) { heard += clip + " ended "; });
    EXPECT_EQ(animator.Current(), "Idle");
    animator.Play("Idle");
    app.engine.Frame(2.75);
    EXPECT_EQ(heard, "beat beat beat ") << "a long frame leaves out no mark";
    EXPECT_NEAR(arm.rotation, 10 + 67.5, 0.01);

    animator.Play("Jump");
    EXPECT_EQ(arm.rotation, 10) << "a clip begins with everything in its place";
    app.engine.Frame(0.5);
    EXPECT_EQ(man.at, (Vec2{50, 450}));
    EXPECT_EQ(man.alpha, 0.5f);
    heard.clear();
    app.engine.Frame(0.5);
    EXPECT_EQ(heard, "top Jump ended ");
    EXPECT_EQ(animator.Current(), "Run");
    EXPECT_EQ(man.at, (Vec2{60, 500}));
    animator.SetEnabled(false);
    EXPECT_EQ(man.at, (Vec2{50, 500}));
}

TEST(Flipbook, ShowsEveryFrameInItsTime) {
    SmallApp app({{"scenes/Test.xml", R"(<scene><object name="Book" size="9 9"><Picture name="icons/star"/>
              <Flipbook frames="icons/sound-0..3 icons/eye" rate="10" marks="2 two|5 last" plays="false"/></object></scene>)"}});
    app.driver.Open("Test");
    auto& book = Driver::Get<Flipbook>("Book");
    std::string heard;
    book.OnMark.Add([&](const std::string& mark) { heard += mark + " "; });
    book.OnEnded.Add([&] { heard += "ended"; });
    book.Play();
    app.engine.Frame(0.45);
    EXPECT_EQ(heard, "two last ");
    EXPECT_TRUE(ThePictures().HasPixels(ThePictures().Get("icons/eye"))) << "the last frame is drawn";
    EXPECT_TRUE(book.IsPlaying());
    app.engine.Frame(0.05);
    EXPECT_EQ(heard, "two last ended");
    EXPECT_FALSE(book.IsPlaying());
}

TEST(Flipbook, DoesNotHangWithANegativeTime) {
    for (const std::string time : {R"(rate="-10")", R"(rate="10" loopDelay="-1")"}) {
        SmallApp app({{"scenes/Test.xml", R"(<scene><object name="Book"><Picture/>
                  <Flipbook frames="icons/sound-0..1" loops="true" marks="2 turned" plays="false" )" +
                                              time + "/></object></scene>"}});
        app.driver.Open("Test");
        auto& book = Driver::Get<Flipbook>("Book");
        // Without this, the test would hang if the pictures followed one another for ever within the frame.
        int turns = 0;
        book.OnMark.Add([&](const std::string&) {
            if (++turns > 1) book.Stop();
        });
        book.Play();
        app.engine.Frame(0.15);
        EXPECT_TRUE(book.IsPlaying()) << time;
    }
}

TEST(AnimationRelays, PassOnMarksAndTheEnd) {
    SmallApp app(
        {{"animations/egg.xml",
          R"(<animations><clip name="Hatch" seconds="0.5"><mark at="0.2" name="crack"/></clip></animations>)"},
         {"scenes/Nest.xml", R"(<scene><object name="Egg"><Animator file="egg"/>
                      <AnimationEventEmitter/><OnAnimationCompleteListener/></object></scene>)"}});
    app.driver.Open("Nest");
    SceneObject& egg = Driver::Find("Egg");
    std::string heard;
    auto& emitter = egg.Need<AnimationEventEmitter>();
    emitter.OnOnce("crack", [&] {
        heard += "once ";
        emitter.OnOnce("crack", [&] { heard += "again "; });
    });
    emitter.On("crack", [&] { heard += "always "; });
    egg.Need<OnAnimationCompleteListener>().OnAnimationComplete.Add(
        [&](SceneObject& object) { heard += object.name + " "; });
    for (int run = 0; run < 3; ++run) {
        egg.Need<Animator>().Play("Hatch");
        app.driver.Wait(1);
    }
    EXPECT_EQ(heard, "always once Egg always again Egg always Egg ");
}
