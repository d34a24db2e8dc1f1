#include <gtest/gtest.h>

#include "Table.h"
#include "foundation/messages/Messenger.h"
#include "foundation/pictures/WebPicture.h"
#include "ingame/leaders/LeaderboardManager.h"

using namespace casino;
using engine::Is;

namespace {

using nlohmann::json;

class Leaders : public testing::Test {
protected:
    void Enter(const CasinoApp::Member& member = CasinoApp::gold) {
        table.app.SignIn(member);
        table.Enter();
        driver.Wait(1);
        driver.Tap("LeadersBtn");
        driver.Wait(0.5);
    }
    void Answer(const json& leaders) {
        table.service.Behave();
        table.service.AnswerInstead(json{{"success", true}, {"leaders", leaders}}.dump(),
                                    {.path = "leaderboard/"});
    }
    void Refresh() {
        driver.Get<LeaderboardManager>("Leaders").RefreshLeaderboard();
        driver.Wait(0.2);
    }
    static json Leader(const std::string& name, const std::string& picture = "fox") {
        return {{"name", name}, {"score", "1200"}, {"profile_pic", "/pictures/avatars/" + picture + ".png"}};
    }
    int PlacesTaken() const {
        return static_cast<int>(driver.Find("Spaces").GetAll<LeaderboardSpace>(false).size());
    }

    Table table;
    engine::Driver& driver = table.app.driver;
};

TEST_F(Leaders, AGreetingTakesTheRoomOfTwo) {
    json leaders;
    for (int rank = 1; rank <= 12; ++rank)
        leaders.push_back(Leader(rank == 3 ? "Greta" : fmt::format("<b>No. {}", rank)));
    leaders[1]["score"] = "<b>3 days";
    Answer(leaders);
    Enter();
    EXPECT_EQ(PlacesTaken(), 10);
    driver.Expect("Place1/PointsText", "1,200");
    driver.Expect("Place2/PointsText", "<b>3 days");
    EXPECT_NE(driver.Text("Place1/UsernameText"), "No. 1") << "a name is not markup";
    driver.Expect("Place3/OwnMark", Is::Shown);
    driver.Expect("VeepBox", Is::Gone);

    leaders[0]["veep"] = "\\u2665 Odette turns 70 today \\u2665";
    Answer(leaders);
    Refresh();
    EXPECT_EQ(PlacesTaken(), 8);
    driver.Expect("VeepText", "♥ Odette turns 70 today ♥");
    table.app.Look("leaders-greeting");

    Answer(json::array());
    Refresh();
    EXPECT_EQ(PlacesTaken(), 0);
    driver.Expect("Leaders/AlertText", "NO LEADERS YET");
}

TEST_F(Leaders, APictureBelongsToItsName) {
    Answer(json::array({Leader("Ann")}));
    table.service.BeSlow(std::chrono::seconds(3), {.path = "/pictures/avatars/fox"});
    Enter();
    const auto& picture = driver.Get<WebPicture>("Place1/UserImage");
    EXPECT_FALSE(picture.IsLoaded());

    Answer(json::array({Leader("Bob", "missing")}));
    Refresh();
    driver.Wait(4);
    driver.Expect("Place1/UsernameText", "Bob");
    EXPECT_FALSE(picture.IsLoaded()) << "that is Ann's";

    Answer(json::array({Leader("Ann")}));
    Refresh();
    EXPECT_TRUE(picture.IsLoaded());
}

TEST_F(Leaders, AListBelongsToItsGame) {
    Enter(CasinoApp::silver);
    EXPECT_GT(PlacesTaken(), 0);
    driver.Expect("GoldHint", Is::Shown);
    table.app.Look("leaders-silver");

    table.service.BeSlow(std::chrono::seconds(4), {.path = "leaderboard/", .next = 1});
    Refresh();
    table.service.AnswerStatus(500, {.path = "leaderboard/"});
    table.GoHome();
    table.Enter(CasinoApp::GameOf("HalbrekKeno"));
    driver.Wait(5);
    driver.Tap("LeadersBtn");
    driver.Wait(0.5);
    EXPECT_EQ(PlacesTaken(), 0);
}

TEST_F(Leaders, AreAskedForWhileThePlayerPlays) {
    Enter();
    driver.Key("Escape");
    int lists = 0;
    engine::Living listener;
    Messenger::On<MessengerMessageType::LeaderboardsRetrieved>().Add(&listener, [&](bool) { ++lists; });
    driver.Wait(40);
    EXPECT_EQ(lists, 2);
    table.PlayRound();
    driver.Wait(61);
    lists = 0;
    driver.Wait(45);
    EXPECT_EQ(lists, 0);
    table.BeginRound();
    driver.Wait(1);
    EXPECT_EQ(lists, 1);
}

TEST_F(Leaders, AreNotForGuestsOrBasicMembers) {
    table.Enter();
    driver.Expect("LeadersBtn", Is::Gone);
    table.app.SignIn(CasinoApp::basic);
    driver.Wait(21);
    driver.Expect("LeadersBtn", Is::Gone);
    driver.Expect("GoGoldBtn", Is::Alive);
    EXPECT_FALSE(APIInterface::GetLeaderboard().success);
    table.app.Look("bar-basic");
}

TEST(LeadersOnATablet, LieOpenBelowTheTableAndSayWhenTheyAreOffline) {
    CasinoApp app({.app = App::AppType::Kestrava});
    app.AwaitLobby();
    app.SignIn(CasinoApp::gold);
    app.Load(Game::KenoClassic);
    app.driver.Until("Place1", Is::Shown);
    app.driver.Wait(1);
    app.Look("leaders-tablet");
    app.service.Stop();
    app.driver.Until("Leaders/AlertText", "YOU ARE PLAYING OFFLINE");
    app.driver.Expect("Place1", Is::Gone);
    app.Look("leaders-offline");
    app.service.Start();
    app.driver.Until("Place1", Is::Shown);
}

}  // namespace
