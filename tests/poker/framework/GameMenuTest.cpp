// The menu of a poker game, and the catalogue that it is made from.
#include <gmock/gmock.h>

#include "engine/play/ScreenCheck.h"
#include "engine/scene/Scenes.h"
#include "foundation/catalogue/Catalogue.h"
#include "foundation/catalogue/GameManagementInterface.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/menu/GameSelectMenu.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"
#include "services/loading/Loader.h"
#include "support/CasinoApp.h"

namespace casino::poker {
namespace {

using engine::Is;

TEST(PokerCatalogue, EveryRowHasItsScenesItsTitleCardAndItsEntryInTheService) {
    const auto known = nlohmann::json::parse(std::ifstream(SourcePath("service/content.json")))["games"];
    for (const auto& [game, row] : PokerCatalogue()) {
        const std::string bundle = row.assetBundleName.empty() ? "core" : row.assetBundleName;
        for (const int hands : row.handCounts)
            EXPECT_TRUE(std::filesystem::exists(BundleSource(bundle) /
                                                fmt::format("scenes/{}_{}H.xml", NameOf(game), hands)))
                << NameOf(game) << " on " << hands;
        EXPECT_TRUE(
            std::filesystem::exists(SourcePath("content/core/pictures/games/" + NameOf(game) + ".svg")));
        EXPECT_TRUE(std::ranges::any_of(known, [id = row.id](const auto& entry) {
            return entry["id"] == id;
        })) << NameOf(game);
    }
}

// The next hand is dealt on that table, and a second tap would change it in mid-round.
TEST(GameMenu, NoTapCountsWhileTheChosenTableIsMadeReady) {
    PokerTable table(PokerTable::Scene{"WendaroDraw_5H"});
    engine::Driver& driver = table.driver;
    driver.Tap("MoreGames");
    driver.Wait(0.5);
    engine::Button& deuces = driver.Get<engine::Button>("Page5H/Deuces");
    for (; GameSelectMenu::instance->IsOpen(); driver.Frame()) deuces.Click();
    driver.Tap("BetMax");
    driver.Wait(3);
    driver.Expect("PlayBar/Draw", Is::Alive);
    for (int card = 0; card < cardsInHand; ++card)
        EXPECT_TRUE(PokerTable::HandAt(0).GetInterface().GetCardSprite(card).IsFaceUp());
}

class GameMenuTest : public testing::Test {
protected:
    GameMenuTest() {
        app.AwaitLobby();
        app.SignIn(CasinoApp::silver);
    }
    void Choose(const std::string& button) {
        driver.Tap(button);
        driver.Until([] { return !Loader::IsLoading() && !GameSelectMenu::instance->IsOpen(); });
    }

    CasinoApp app{{.app = App::AppType::LumoraMobile}};
    engine::Driver& driver = app.driver;
};

TEST_F(GameMenuTest, ItOpensWithEveryGameFromTheLobbyAndLeadsBackToTheTable) {
    app.Load(Game::WendaroDraw);
    driver.Wait(1);
    EXPECT_THAT(engine::CheckScreen(driver), testing::IsEmpty());
    driver.Expect("ReturnButton", Is::Gone);
    Choose("Page5H/Deuces");
    driver.Expect("Guides/GameName", "Deuces Wild");

    driver.Tap("MoreGames");
    driver.Expect("Page5H/Deuces/Highlight", Is::Shown);
    driver.Tap("ReturnButton");
    driver.Tap("BetMax");
    driver.Until("PlayBar/Draw", Is::Alive);

    app.GoHome();
    app.Load(Game::SorrelinDraw);
    driver.Expect("Page3H/Jacks/Highlight", Is::Shown);
}

TEST_F(GameMenuTest, AChoiceThatNoLongerExistsIsTheFirst) {
    ReturnToGameInfo{.Tab = 2, .Button = 14}.Store(Game::WendaroDraw);
    app.Load(Game::WendaroDraw);
    driver.Expect("Page5H/Jacks/Highlight", Is::Shown);
}

TEST_F(GameMenuTest, WithoutAConnectionASilverMemberIsSeenToTheLobby) {
    app.Load(Game::WendaroDraw);
    driver.Wait(1);
    driver.Tap("Page5H/Deuces");
    app.service.Stop();
    driver.Until("Alert/ConfirmButton", Is::Alive);
    EXPECT_THAT(driver.Text("Alert/Status"), testing::HasSubstr("only available to GOLD members"));
    EXPECT_TRUE(GameSelectMenu::instance->IsOpen());
    driver.Tap("Alert/ConfirmButton");
    app.AwaitLobby();
    driver.Expect("Alert/ConfirmButton", Is::Gone);
}

TEST_F(GameMenuTest, WhoeverIsStillThereWhenTheServiceReturnsCanChoose) {
    app.Load(Game::WendaroDraw);
    driver.Wait(1);
    driver.Tap("Page5H/Deuces");
    app.service.Stop();
    driver.Until("Alert/ConfirmButton", Is::Alive);
    app.service.Start();
    driver.Until("Alert/ConfirmButton", Is::Gone);
    Choose("Page5H/Deuces");
}

}  // namespace
}  // namespace casino::poker
