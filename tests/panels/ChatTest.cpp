// The chat in a game, with the local service's room behind it.
#include "engine/core/World.h"
#include "engine/ui/Input.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextField.h"
#include "panels/ChatApp.h"
#include "webclient/APIInterface.h"

using namespace casino;
using engine::Is;
using testing::ElementsAre;

namespace {

class ChatInEveryBuild : public testing::TestWithParam<App::AppType> {
protected:
    void Look(const std::string& what) { app.Look(fmt::format("chat-{}-{}", App::BuildOf().option, what)); }
    void ExpectOfferOfGold() {
        driver.Until("'You need to upgrade to Gold to use this feature!'", Is::Shown);
        driver.Tap("ConfirmButton");
        driver.Wait(0.5);
    }

    ChatApp app{{.app = GetParam()}};
    engine::Driver& driver = app.driver;
};

TEST_P(ChatInEveryBuild, GoldMembersTalk) {
    ChatGuest gus(app.service, ChatApp::secondGold);
    gus.Say("Anybody here?");
    gus.HearMessage();
    app.SitDown(&CasinoApp::gold);
    app.AwaitRoom();
    app.AwaitMessage("Gus: Anybody here?");

    const std::string tagged = "<size=90>Big</size> <color=red>win</color>";
    gus.Say(tagged);
    gus.HearMessage();
    app.AwaitMessage("Gus: " + tagged);
    EXPECT_THAT(driver.Get<engine::Label>("InactiveChatMessageText").Text(),
                testing::HasSubstr(engine::TextBlock::WithoutTags("<size=90>")));
    Look("collapsed");
    driver.Expect("ChatPanel", Is::Gone);

    app.OpenChat();
    driver.Tap("ChatInputField");
    driver.Type(R"(I said "C:\new" at 8:30)");
    driver.Tap("ChatPanel/SubmitButton");
    app.AwaitMessage(R"(Greta: I said "C:\new" at 8:30)");
    EXPECT_EQ(gus.HearMessage(), R"(Greta: I said "C:\\new" at 8:30)");
    EXPECT_EQ(driver.Get<engine::TextField>("ChatInputField").Text(), "");
    driver.Expect("ChatPanel/SubmitButton", Is::Dead);
    driver.Type("And");  // the next message, without another tap
    driver.Key("Ctrl+Backspace");
    Look("gold");
    gus.Say(std::string(300, 'W'));
    app.Await([] { return ChatApp::Messages().size() == 4; }, "the long message");
    Look("long");
}

TEST_P(ChatInEveryBuild, SilverMembersSeeTheLatestMessageOnly) {
    ChatGuest gus(app.service, ChatApp::secondGold);
    app.SitDown(&CasinoApp::silver);
    app.AwaitRoom();
    app.OpenChat();
    // As long as the field allows.
    const std::string longest =
        "Four aces on the very first hand, and then nothing at all for an hour. How is everybody else "
        "doing tonight? I hope that you are luckier than I am, because I shall go to bed after the next "
        "royal flush.";
    gus.Say(longest);
    app.Await([&] { return !driver.Get<engine::Label>("LatestMessageText").Text().empty(); }, "the message");
    driver.Wait(0.1);
    EXPECT_EQ(driver.Text("LatestMessageText"), "Gus: " + longest);
    EXPECT_THAT(ChatApp::Messages(), testing::IsEmpty());
    driver.Expect("ChatPanel/SubmitButton", Is::Gone);
    Look("silver");
    driver.Tap("ForGoldOnly");
    ExpectOfferOfGold();

    app.service.Change("Silas", {{"level", "g"}});  // as from another device
    driver.Tap("ForGoldOnly");
    driver.Until([] { return APIInterface::GetUser().IsGold(); }, "the upgrade");
    driver.Expect("Alert/Status", Is::Gone);
    EXPECT_THAT(ChatApp::Messages(), ElementsAre(testing::StartsWith("Gus: Four aces")));
    driver.Wait(0.5);
    app.OpenChat();
    driver.Expect("ChatInputField", Is::Alive);
}

TEST_P(ChatInEveryBuild, OthersAreInvitedToGoldAtPoker) {
    for (const CasinoApp::Member* member :
         {static_cast<const CasinoApp::Member*>(nullptr), &CasinoApp::basic}) {
        app.SitDown(member);
        Look(member ? "basic" : "guest");
        if (App::IsKenoOrKenoMobile()) {
            driver.Expect(ChatApp::Bar(), Is::Gone);
        } else {
            driver.Tap(ChatApp::Bar());
            ExpectOfferOfGold();
        }
        driver.Expect("ChatPanel", Is::Gone);
        app.GoHome();
    }
}

INSTANTIATE_TEST_SUITE_P(, ChatInEveryBuild,
                         testing::Values(App::AppType::KestravaMobile, App::AppType::Kestrava,
                                         App::AppType::LumoraMobile, App::AppType::Lumora),
                         [](const auto& each) { return std::string(engine::EnumName(each.param)); });

TEST(ChatBesideANarrowGame, StaysOpenWhereItCoversNothing) {
    for (const App::AppType build : {App::AppType::Kestrava, App::AppType::KestravaMobile}) {
        ChatApp app({.app = build, .files = {{"scenes/ClassicKeno.xml", R"(<scene>
                       <use prefab="keno/table" game="KenoClassic" paytable="Classic">
                         <change path="PlayBar"><KenoPlayBar gameSize="NonWidescreen"/></change>
                       </use></scene>)"}}});
        app.SitDown(&CasinoApp::gold);

        if (App::IsMobile()) {
            app.AwaitRoom();
            ChatGuest gus(app.service, ChatApp::secondGold);
            gus.Say("Anybody here?");
            app.Await([&] { return app.driver.Find("SidePanels/PassingMessage").IsActive(); }, "the message");
            app.driver.Wait(0.5);
            app.driver.Expect("SidePanels/PassingMessage", "Gus: Anybody here?");
            app.driver.Tap("SidePanels/PassingMessage");
        }
        app.driver.Until("ChatInputField", Is::Alive);
        app.driver.Until(App::IsMobile() ? "CloseChat" : "MinimiseChatButton",
                         App::IsMobile() ? Is::Alive : Is::Gone);
    }
}

class Chat : public testing::Test {
protected:
    Chat() {
        app.SitDown(&CasinoApp::gold);
        app.AwaitRoom();
        app.OpenChat();
    }

    ChatApp app;
    engine::Driver& driver = app.driver;
};

TEST_F(Chat, GoesOnAfterTheServiceWasRestarted) {
    app.Say("Before");
    app.AwaitMessage("Greta: Before");
    // A break too short for the app to think that it is offline.
    app.service.Stop();
    AwaitInRealTime([&] { return driver.Frame(0), !ChatClient::IsOpened(); }, "the loss");
    driver.Type("Betw");
    driver.Tap("ChatPanel/SubmitButton");
    driver.Type("een");  // what could not be sent is still being written
    driver.Expect("EmptyListText", "Not connected to the chat.");
    app.service.Start();
    app.AwaitRoom();
    driver.Tap("ChatPanel/SubmitButton");
    app.AwaitMessage("Greta: Between");

    app.service.Stop();
    driver.Until("'You are playing offline.'", Is::Shown);
    driver.Tap("ConfirmButton");
    app.Look("chat-offline");
    app.service.Start();
    app.AwaitRoom();
    app.Say("After");
    app.AwaitMessage("Greta: After");
    EXPECT_THAT(ChatApp::Messages(), ElementsAre("Greta: Before", "Greta: Between", "Greta: After"));
}

TEST_F(Chat, AnotherDeviceKeepsItUntilTheNextGame) {
    ChatGuest elsewhere(app.service, CasinoApp::gold);
    app.Await([&] { return driver.Find("ConnectedElsewhereMessage").IsActive(); }, "the notice");
    app.Look("chat-elsewhere");
    driver.Wait(12);
    driver.Expect("ChatPanel/SubmitButton", Is::Dead);
    elsewhere.Say("Still here");
    EXPECT_EQ(elsewhere.HearMessage(), "Greta: Still here");

    app.Load(Game::KenoClassic);
    app.AwaitMessage("Greta: Still here");
    elsewhere.Hear("newconnect");
    app.GoHome();
    EXPECT_FALSE(ChatClient::IsOpened());
}

TEST_F(Chat, TheListIsBoundedAndFollowsOnlyAReaderAtItsEnd) {
    ChatGuest gus(app.service, ChatApp::secondGold);
    const auto& list = driver.Get<engine::ScrollView>("ChatPanel/ScrollRect");
    for (int number = 1; number <= 120; ++number) gus.Say(std::to_string(number));
    app.AwaitMessage("Gus: 120");
    EXPECT_EQ(ChatApp::Messages().size(), ChatClient::mostMessages);
    EXPECT_GT(list.Offset(), 0);
    EXPECT_EQ(list.Offset(), list.MaxOffset());

    driver.Drag("ChatPanel/ScrollRect", {0, 200});
    driver.Wait(3);
    const engine::SceneObject& read = *engine::FindAll("ChatMessage")[50];
    const float place = read.WorldPosition().y;
    gus.Say("More");
    app.AwaitMessage("Gus: More");
    driver.Frame();
    EXPECT_NEAR(read.WorldPosition().y, place, 1);

    // Ten messages a second.
    const auto listen = [&] {
        for (int frame = 0; frame < 60; ++frame) {
            if (frame % 6 == 0) ChatClient::OnChatMessageReceived.Raise({"Gus", "Busy"});
            driver.Frame();
        }
    };
    const engine::Vec2 finger = list.Object().ScreenArea().Centre();
    engine::TheInput().Press(finger);
    listen();
    engine::TheInput().Release(finger + engine::Vec2{0, 20});
    driver.Frame();
    EXPECT_NEAR(read.WorldPosition().y, place + 20, 1) << "it stays under the finger";
    engine::TheInput().Wheel(finger, {0, 1});
    listen();
    EXPECT_NEAR(read.WorldPosition().y, place + 110, 1) << "it goes as far as the wheel turns it";
    engine::TheInput().Key("End");
    listen();
    EXPECT_EQ(list.Offset(), list.MaxOffset());

    driver.Drag("ChatPanel/ScrollRect", {0, 200});
    driver.Wait(3);
    app.Say("Mine");
    app.AwaitMessage("Greta: Mine");
    driver.Frame();
    EXPECT_EQ(list.Offset(), list.MaxOffset()) << "whoever writes sees it arrive";
}

TEST_F(Chat, AServerThatSendsTooMuchFillsNoMemory) {
    const std::vector<ChatMessage> history(ChatClient::mostMessages, {"Gus", "Again"});
    const size_t objects = engine::TheWorld().ObjectCount();
    for (int time = 0; time < 20; ++time) {
        ChatClient::OnHistoryReceived.Raise(history);
        ChatClient::OnChatMessageReceived.Raise({"Gus", std::to_string(time)});
    }
    EXPECT_EQ(engine::TheWorld().ObjectCount(), objects);
    driver.Frame();
    EXPECT_EQ(ChatApp::Messages().size(), ChatClient::mostMessages);
    EXPECT_EQ(ChatApp::Messages().back(), "Gus: 19");
}

TEST(ChatText, HasNoColoursForHands) {
    EXPECT_EQ(ChatMessage("Gus", "👍🏽 🏺👋🏿").message, "👍 🏺👋");
}

TEST(ChatRoom, BelievesSignInsAndNothingElse) {
    RunningService service;
    service.Change("Gus", {{"nickname", "G:us"}});  // in the history a colon ends the name
    const std::string address = service.Address() + "chat/";
    ChatGuest gus(service, ChatApp::secondGold), silas(service, CasinoApp::silver);
    using nlohmann::json;
    for (const json& proof : {json(), json{{"lmid", 1}, {"token", "guessed"}},
                              Player(service).SignIn(CasinoApp::basic.email, CasinoApp::basic.password)})
        ChatGuest(address, proof).Await("44");

    silas.Say("Silver may not");
    silas.Emit({"send", 5});
    AwaitInRealTime([&] { return silas.socket.HasEnded(); }, "the end of a client that talks nonsense");
    gus.Say("Gold may");
    EXPECT_EQ(gus.HearMessage(), "Gus: Gold may");

    ChatGuest greta(service, CasinoApp::gold);
    service.Change("Greta", {{"level", "b"}});
    gus.Say("Among us");
    AwaitInRealTime([&] { return greta.socket.HasEnded(); },
                    "the end of a listener who may no longer be one");

    service.SignOut(ChatApp::secondGold.email);
    gus.Say("Signed out");
    AwaitInRealTime([&] { return gus.socket.HasEnded(); }, "the end of a client that is signed out");
    service.Change("Greta", {{"level", "g"}});
    EXPECT_EQ(ChatGuest(service, CasinoApp::gold).history, json::array({"Gus:Gold may", "Gus:Among us"}));

    service.Change("Greta", {{"allowchat", 0}});
    ChatGuest(address, Player(service).SignIn(CasinoApp::gold.email, CasinoApp::gold.password)).Await("44");
}

TEST(ChatRoom, IsNotReachedUnencryptedUnderAForeignName) {
    RunningService service;
    // This address leads to this machine too, but is not one of those that the app knows to do so.
    std::string address = service.Address() + "chat/";
    address.replace(0, address.rfind(':'), "ws://0.0.0.0");
    engine::WebSocket socket(address);
    std::vector<std::string> heard;
    AwaitInRealTime([&] { return !(heard = socket.Take()).empty() || socket.HasEnded(); }, "the refusal");
    EXPECT_THAT(heard, testing::IsEmpty());
}

}  // namespace
