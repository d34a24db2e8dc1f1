// The small pieces that games are built with, and the table's sounds.
#include <gmock/gmock.h>

#include "engine/store/Preferences.h"
#include "foundation/catalogue/PlayMode.h"
#include "foundation/widgets/Blinker.h"
#include "poker/framework/kit/ButtonGroup.h"
#include "poker/framework/kit/CarriedOver.h"
#include "poker/framework/kit/ForcedOutcome.h"
#include "poker/framework/sound/LineAudioManager.h"
#include "support/CasinoApp.h"
#include "support/SmallApp.h"

namespace casino::poker {
namespace {

using engine::Driver;
using engine::Is;
using testing::ElementsAre;

TEST(CarriedOver, IsSavedAtEachChangeCheckedWhenReadAndNeverCrossesIntoTraining) {
    SmallApp app;
    constexpr CarriedOver::Rules multipliers{.resting = 1, .lowest = 2, .highest = 12};
    const auto stored = [&] {
        CarriedOver read;
        read.Open("key", 4, multipliers);
        return read.All();
    };
    engine::ThePreferences().SetText("key", "12 13 x 4");
    CarriedOver carried;
    carried.Open("key", 4, multipliers);
    EXPECT_THAT(carried.All(), ElementsAre(12, 1, 1, 4));
    carried.Set(2, 7);
    EXPECT_THAT(stored(), ElementsAre(12, 1, 7, 4));

    PlayMode::Current() = GameMode::Training;
    carried.Set(1, 3);
    EXPECT_THAT(carried.All(), ElementsAre(1, 3, 1, 1));
    carried.Reset();
    PlayMode::Current() = GameMode::Tracking;
    EXPECT_THAT(carried.All(), ElementsAre(12, 1, 7, 4));
    EXPECT_THAT(stored(), ElementsAre(12, 1, 7, 4));
}

TEST(CarriedOver, KeepsOnlyAllowedValuesAndEntriesUnderTheirOwnNames) {
    SmallApp app;
    engine::Preferences& stored = engine::ThePreferences();
    static constexpr int badges[]{2, 3, 8};
    stored.SetText("badges", "8/7/1");
    CarriedOver carried;
    carried.Open("badges", 3, {.resting = 1, .separator = '/', .allowed = badges});
    carried.Set(2, 3);
    EXPECT_EQ(stored.GetText("badges"), "8/1/3");

    static constexpr std::string_view animals[]{"goat", "cow", "pig"};
    stored.SetInt("meter", 37);
    stored.SetText("left", "pig");
    stored.SetText("right", "hen");
    const CarriedOver::Rules animal{.resting = 1, .words = animals};
    carried.Open({{"meter", {.lowest = 1, .highest = 36}}, {"left", animal}, {"right", animal}});
    EXPECT_THAT(carried.All(), ElementsAre(0, 2, 1));
    carried.SetAll({36, 0, 3});
    EXPECT_EQ(stored.GetInt("meter", 0), 36);
    EXPECT_EQ(stored.GetText("left") + stored.GetText("right"), "goatcow");
}

TEST(ForcedOutcome, CountsOnlyInTrainingAndEndsWithIt) {
    CasinoApp app;
    ForcedOutcome<int> forced;
    forced.Force(10);
    EXPECT_FALSE(forced.Get());
    PlayMode::Current() = GameMode::Training;
    EXPECT_EQ(forced.Take(), 10);
    EXPECT_FALSE(forced.Get());

    forced.Force(8);
    Send<PublicMessage::TrackingModeSet>();
    EXPECT_FALSE(forced.Get());
}

TEST(ButtonGroup, ComesBackWhenNoReasonIsLeft) {
    SmallApp app(
        {{"scenes/Buttons.xml", R"(<scene><use prefab="ui/button" name="Go" at="50 50"/></scene>)"}});
    app.driver.Open("Buttons");
    ButtonGroup group;
    group.Add({Driver::Get<engine::Button>("Go"), nullptr});
    group.Disable(ButtonGroup::Reason::Picker);
    group.Disable();
    group.Disable();
    group.Restore();
    Driver::Expect("Go", Is::Dead);
    group.Restore(ButtonGroup::Reason::Picker);
    Driver::Expect("Go", Is::Alive);
}

TEST(Blinker, ShowsTwoObjectsByTurns) {
    SmallApp app({{"scenes/Sign.xml",
                   R"(<scene><object name="Sign"><Blinker firstTime="1" secondTime="3" blinks="true"/>
                                           <object name="First"/><object name="Second"/></object></scene>)"}});
    app.driver.Open("Sign");
    const auto shownAfter = [&](double seconds) {
        app.driver.Wait(seconds);
        return std::pair(Driver::Find("First").IsActive(), Driver::Find("Second").IsActive());
    };
    EXPECT_EQ(shownAfter(0.5), std::pair(true, false));
    EXPECT_EQ(shownAfter(3), std::pair(false, true));
    EXPECT_EQ(shownAfter(1), std::pair(true, false));
    Driver::Get<Blinker>("Sign").Stop();
    EXPECT_EQ(shownAfter(1), std::pair(false, false));
}

TEST(PokerSounds, AVolumeThatThereIsNoneOfFallsBackByTheKindOfTable) {
    SmallApp app({{"scenes/Plain.xml", "<scene><object><AudioManagerBehaviour/></object></scene>"},
                  {"scenes/Lines.xml", "<scene><object><LineAudioManager/></object></scene>"}});
    std::vector<float> volumes;
    engine::Subscription heard =
        On<PublicMessage::VolumeChanged>().Add([&](float volume) { volumes.push_back(volume); });
    AudioManagerBehaviour::SetVolume(1);
    for (const char* scene : {"Plain", "Lines"}) {
        app.driver.Open(scene);
        for (const int level : {2, 7}) AudioManagerBehaviour::SetVolume(level);
    }
    heard.End();
    EXPECT_THAT(volumes, ElementsAre(0.6f, 0.3f, 0.6f, 0.5f));
}

}  // namespace
}  // namespace casino::poker
