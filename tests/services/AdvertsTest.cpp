#include <gmock/gmock.h>

#include "engine/core/World.h"
#include "engine/devices/DeviceLife.h"
#include "engine/play/Monkey.h"
#include "services/adverts/AdManager.h"
#include "support/AllocationCount.h"
#include "support/CasinoApp.h"
#include "support/GamePlayer.h"
#include "webclient/APIInterface.h"

using namespace casino;
using engine::Is;

namespace {

class AdvertTable : public CasinoApp {
public:
    // Without a member, a guest plays.
    explicit AdvertTable(std::optional<Member> member, App::AppType build = App::AppType::KestravaMobile)
        : CasinoApp({.app = build, .adverts = true}) {
        AwaitLobby();
        if (member) SignIn(*member);
        // Five hands are chosen in the menu of another table, which is left while it is open. Adverts wait for an
        // open menu, but not for that one.
        Enter(App::IsKenoOrKenoMobile() ? "ClassicKeno" : App::IsMobile() ? "Brastow_5H" : "SorrelinDraw_3H");
        player = GamePlayer::ForOpenScene([this] {
            EXPECT_FALSE(IsAdvertShown()) << "in mid-round";
            driver.Frame();
        });
        player->Prepare({});
    }

    bool IsAdvertShown() const { return driver.Find("AdvertScreen").IsActive(); }
    // Returns whether an advert follows the round.
    bool PlayRound() {
        player->PlayRound();
        driver.Wait(0.2);
        return IsAdvertShown();
    }
    void CloseAdvert() {
        driver.Until("CloseAdvert", Is::Alive);
        driver.Tap("CloseAdvert");
        driver.Wait(1);
    }
    void LetCountdownElapse() {
        AdManager::SetInterstitialTimes(0, 1);
        driver.Wait(1.1);
    }

    std::unique_ptr<GamePlayer> player;
};

TEST(Adverts, AGuestSeesOneAfterEveryCountdownOfTimeAtTheTable) {
    AdvertTable table(std::nullopt);
    const auto idle = [&](int seconds) {
        for (int second = 0; second < seconds; ++second) table.driver.Frame(1);
    };
    EXPECT_FALSE(table.IsAdvertShown());
    idle(125);
    engine::DeviceLife::OnPause.Raise();
    idle(30);
    engine::DeviceLife::OnResume.Raise();
    EXPECT_FALSE(table.PlayRound());
    idle(25);
    EXPECT_FALSE(table.IsAdvertShown()) << "only after a round";
    ASSERT_TRUE(table.PlayRound());
    table.Look("interstitial");
    table.driver.Until("AdvertScreen", Is::Gone);

    AdManager::OnAdConfigFetched({.adDeltaMins = 60});
    EXPECT_EQ(AdManager::GetDefaultConfig().adDeltaMins, 60);
    EXPECT_FALSE(table.PlayRound());
    idle(3500);
    EXPECT_FALSE(table.PlayRound()) << "the next countdown begins with this round";
    idle(100);
    EXPECT_TRUE(table.PlayRound());
    table.driver.Expect("AdvertBanner", Is::Gone);
}

TEST(Adverts, OneIsNotFollowedByAnotherWithoutARoundBetweenThem) {
    AdvertTable table(CasinoApp::basic);
    table.LetCountdownElapse();
    ASSERT_TRUE(table.PlayRound());
    table.CloseAdvert();
    for (const char* scene : {"OBClassic_ROOT", "ClassicKeno", "OBClassic_ROOT"}) {
        table.GoHome();
        table.Enter(scene);
        table.driver.Wait(3);
        EXPECT_FALSE(table.IsAdvertShown()) << scene;
    }
}

TEST(Adverts, SilverGoldAndAdFreeMembersSeeNone) {
    for (const auto& [field, value] : {std::pair("level", "s"), {"level", "g"}, {"noads", "1"}}) {
        SCOPED_TRACE(value);
        AdvertTable table(CasinoApp::basic, App::AppType::Lumora);
        table.service.Change("Bea", {{field, value}});  // as from another device
        table.LetCountdownElapse();
        EXPECT_FALSE(table.PlayRound());
        table.driver.Expect("AdvertBanner", Is::Gone);
    }
}

TEST(Adverts, AnOfferOfPointsTakesThePlaceOfEverySoManyth) {
    AdvertTable table(CasinoApp::basic, App::AppType::LumoraMobile);
    AdManager::OnAdConfigFetched({.rewardedAdPromptDelta = 2});
    AdManager::SetInterstitialFrequency(7, 7);
    EXPECT_EQ(AdManager::Pacing().InterstitialStart, 0) << "the remote configuration holds";
    for (int advert = 0; advert < 2; ++advert) {
        table.LetCountdownElapse();
        ASSERT_TRUE(table.PlayRound());
        table.CloseAdvert();
    }
    table.LetCountdownElapse();
    EXPECT_FALSE(table.PlayRound());
    table.Look("advert-offer");
    table.driver.Tap("WatchAdBtn");
    table.driver.Until("Reward/RewardText", "100 points");
    table.driver.Tap("ThanksButton");
    table.driver.Expect("PlayersClubTotalTxt", "193");
    table.LetCountdownElapse();
    EXPECT_TRUE(table.PlayRound());
    table.CloseAdvert();

    AdManager::OnAdConfigFetched({.rewardedAdPromptDelta = 0});
    table.LetCountdownElapse();
    EXPECT_FALSE(table.PlayRound());
    table.driver.Until("WatchAdBtn", Is::Alive);
    table.driver.Key("Escape");
    table.driver.Until("WatchAdBtn", Is::Gone);
    EXPECT_FALSE(table.PlayRound());
}

TEST(Adverts, ComeAgainAfterANetworkThatHadNoneOrBrokenOnes) {
    AdvertTable table(CasinoApp::basic, App::AppType::LumoraMobile);
    using enum engine::AdvertSupply;
    for (const auto supply : {FailsToShow, Nothing, FailsToShow}) {
        engine::TheAdvertSupply() = supply;
        table.LetCountdownElapse();
        EXPECT_FALSE(table.PlayRound());
    }
    engine::TheAdvertSupply() = Plenty;
    table.LetCountdownElapse();
    EXPECT_TRUE(table.PlayRound());
}

TEST(Adverts, ATabletsBannerCoversNothingAndGivesWayToPanels) {
    for (const auto build : {App::AppType::Kestrava, App::AppType::Lumora}) {
        AdvertTable table(CasinoApp::basic, build);
        table.driver.Until("AdvertBanner", Is::Shown);
        table.Look("banner");
        APIInterface::ShowUserAlert("A word");
        table.driver.Until("AdvertBanner", Is::Gone);
        table.driver.Expect("ChatBar", Is::Gone);  // the invitation to chat, for tables without a banner
        table.driver.Tap("Alert/ConfirmButton");
        table.driver.Until("AdvertBanner", Is::Shown);
        table.LetCountdownElapse();
        ASSERT_TRUE(table.PlayRound());
        table.driver.Expect("AdvertBanner", Is::Shown);  // the interstitial still fades in over it
        table.GoHome();
        table.driver.Expect("AdvertBanner", Is::Gone);
    }
}

TEST(Adverts, ATabletsBannerCoversNoButtonOfAGuestNorOfAGameWithoutTheStrip) {
    AdvertTable table(std::nullopt, App::AppType::Kestrava);
    table.driver.Until("AdvertBanner", Is::Shown);
    table.Look("banner-guest");
    table.GoHome();
    table.Enter("AmbrevoKeno");
    table.driver.Wait(1);
    table.driver.Expect("AdvertBanner", Is::Gone);
}

TEST(Adverts, DoNotStopTheMonkey) {
    AdvertTable table(CasinoApp::basic);
    AdManager::OnAdConfigFetched({.rewardedAdPromptDelta = 1});
    table.LetCountdownElapse();
    ASSERT_TRUE(table.PlayRound());
    engine::Monkey(table.driver, 1).Play(30);
}

class SteppedAdManager : public AdManager {
public:
    using AdManager::OnFrame;

protected:
    bool CanShowInterstitial() const override { return true; }
};
REGISTER_COMPONENT(SteppedAdManager);

TEST(Adverts, TheManagersFramesAllocateNothing) {
    if (!AllocationCount::isAvailable) GTEST_SKIP();
    CasinoApp app({.app = App::AppType::Kestrava,
                   .adverts = true,
                   .files = {{"prefabs/app/adverts-keno.xml",
                              R"(<prefab><use prefab="app/adverts" manager="SteppedAdManager"
                                              pictures="games/KenoClassic" titles="A" slogans="B"/></prefab>)"}}});
    app.Enter("ClassicKeno");
    app.driver.Until("AdvertBanner", Is::Shown);
    auto& manager = app.driver.Get<SteppedAdManager>("Adverts");
    const AllocationCount allocations;
    // Through the whole countdown.
    for (int frame = 0; frame < 10'000; ++frame) manager.OnFrame();
    EXPECT_EQ(allocations.Get(), 0);
}

}  // namespace
