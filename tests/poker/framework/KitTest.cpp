// The small pieces that games are built with, and the table's sounds.
#include <gmock/gmock.h>

#include "engine/Log.h"
#include "foundation/catalogue/PlayMode.h"
#include "foundation/widgets/Blinker.h"
#include "poker/framework/kit/ButtonGroup.h"
#include "poker/framework/kit/CarriedOver.h"
#include "poker/framework/kit/ForcedOutcome.h"
#include "poker/framework/sound/LineAudioManager.h"
#include "support/CasinoApp.h"
#include "support/SmallApp.h"
#include "webclient/CreditsInPlay.h"
#include "webclient/Device.h"
#include "webclient/network/Connection.h"

namespace casino::poker {
namespace {

using engine::Driver;
using engine::Is;
using testing::ElementsAre;

TEST(CarriedOver, BelongsToOneGameItsHandsItsTableAndTheCreditsItWasWonOn) {
    using enum GameFamily;
    SmallApp app({{"scenes/Zillane_3H.xml", "<scene/>"},
                  {"scenes/Zillane_10H.xml", "<scene/>"},
                  {"scenes/Dorsenne_3H.xml", "<scene/>"}});
    RunningService service;
    Settings::current.service = service.Address();
    engine::SceneObject& client = engine::TheWorld().Create("Client");
    engine::TheWorld().KeepAcrossScenes(client);
    NetworkRequest::Build(client);
    Connection::Initialise(client);
    app.driver.Until(Connection::IsConnected, "the service");
    TestGame game;
    CarriedOver carried;
    int changes = 0;
    engine::Subscription heard = CreditsInPlay::OnOtherOwner.Add([&] { ++changes; });
    const auto playOn = [&](int member, GameMode mode = GameMode::Tracking) {
        LoginResponse login;
        login.success = true;
        login.lmid = member;
        Persistence::SetLogin(login);
        UserDetailsResponse player;
        player.success = true;
        player.accountLevel = "g";
        Persistence::SetUserDetails(player);
        Persistence::Session().sessionValid = member != 0;
        PlayMode::Current() = mode;
        CreditsInPlay::Follow();
    };
    const struct {
        const char* scene;
        int member;  // 0 plays on free credits
        GameFamily table;
    } seats[]{{"Zillane_3H", 17, F0SF0},  {"Zillane_3H", 0, F0SF0},  {"Zillane_3H", 18, F0SF0},
              {"Zillane_10H", 17, F0SF0}, {"Zillane_3H", 17, F0SF1}, {"Dorsenne_3H", 17, F0SF0}};
    const auto sitDown = [&](const auto& seat) {
        app.driver.Open(seat.scene);
        playOn(seat.member);
        carried.Open({1, 1}, seat.table);
    };
    for (int value = 2; const auto& seat : seats) {
        sitDown(seat);
        EXPECT_THAT(carried.numbers, ElementsAre(1, 1)) << seat.scene << " " << seat.member;
        carried.numbers[1] = value++;
        RoundBook::Finish(0);
    }
    for (int value = 2; const auto& seat : seats) {
        sitDown(seat);
        EXPECT_THAT(carried.numbers, ElementsAre(1, value++)) << seat.scene << " " << seat.member;
    }
    carried.numbers[0] = 12;
    sitDown(seats[5]);
    EXPECT_THAT(carried.numbers, ElementsAre(1, 7)) << "the round has not ended";
    carried.Open({1, 1, 1}, F0SF0);
    EXPECT_THAT(carried.numbers, ElementsAre(1, 1, 1)) << "two were kept, by an earlier version";

    changes = 0;
    for (int visit = 0; visit < 2; ++visit) {
        playOn(17, GameMode::Training);
        carried.Open({1, 1}, F0SF0);
        EXPECT_THAT(carried.numbers, ElementsAre(1, 1)) << "practice starts afresh";
        carried.numbers[0] = 5;
        RoundBook::Finish(0);
        playOn(17);
        playOn(17);
        carried.Open({1, 1}, F0SF0);
        EXPECT_THAT(carried.numbers, ElementsAre(1, 7));
    }
    EXPECT_EQ(changes, 4);
    heard.End();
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

TEST(Role, ASecondOwnerIsAnError) {
    SmallApp app({{"scenes/Two.xml", R"(<scene><object name="A"><GameStateController/></object>
                                               <object name="B"><GameStateController/></object></scene>)"}});
    app.driver.allowsErrors = true;
    app.driver.Open("Two");
    EXPECT_TRUE(engine::log::Contains(
        "GameStateController of B takes the role that GameStateController of A has already"));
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
