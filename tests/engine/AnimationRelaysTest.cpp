#include <gtest/gtest.h>

#include "engine/animation/AnimationRelays.h"
#include "engine/animation/Animator.h"
#include "support/SmallApp.h"

using namespace engine;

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
