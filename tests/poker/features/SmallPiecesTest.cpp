#include <gtest/gtest.h>

#include "foundation/catalogue/PlayMode.h"
#include "poker/features/bonus/BonusRows.h"
#include "poker/features/cards/FlyingCard.h"
#include "poker/features/forcing/ForcingButton.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/guides/FlashingRow.h"

namespace casino::poker {
namespace {

using engine::Is;

TEST(BonusPanel, ShowsWhatTheBonusAddsAndFlashesOnlyWhatItPaid) {
    PokerTable table(R"(families="F0SF0")", R"(
        <change path="Bets"><InitialSplitBetBettingSystem bonusBet="5"/></change>
        <change path="Paytables/Template"><Paytable bonusChanges="FourEights:25:888>FourOfAKind
            FullHouseWithThreeEights:9:88>FullHouse Flush:6:70"/></change>
        <remove path="Guides"/>
        <change path="Feature">
          <use prefab="poker/bonus-signs" at="12 80"/>
          <use prefab="poker/bonus-rows" at="12 148"/>
        </change>)");
    const auto flashes = [&](const std::string& row) {
        return table.driver.Get<FlashingRow>("BonusRows/" + row).IsFlashing();
    };
    table.driver.Expect("BonusRows/FourEights/Cell1", "888");
    table.driver.Expect("BonusRows/Flush/Cell1", "70");
    EXPECT_FALSE(table.driver.Get<BonusRows>("BonusRows").Object().Find("Straight"));

    Bet bet = BettingSystem::instance->Ladder().BetMax();
    bet.hands.back().bonus = 0;
    BettingSystem::instance->SetBet(bet);
    table.Deal("2s 5s 8s Js Ks");
    table.driver.Expect("BonusSigns/BetUp", Is::Shown);
    EXPECT_FALSE(flashes("Flush"));
    table.Draw();

    table.BetFully();
    table.driver.Expect("BonusSigns/BonusOn", Is::Shown);
    table.driver.Expect("BonusSigns/BetUp", Is::Gone);
    table.PlayPat("2s 5s 8s Js Ks");
    EXPECT_TRUE(flashes("Flush"));
    EXPECT_FALSE(flashes("FourEights"));
    table.Deal("2s 5h 8c Jd Kh");
    EXPECT_FALSE(flashes("Flush"));
}

TEST(FlyingCard, EndsOnItsTargetAtThatSizeWhateverTheirParents) {
    PokerTable table(R"(families="F0SF0")", R"(<change path="Feature">
        <object name="From" at="20 100" size="110 154"/>
        <object at="800 200" size="200 200" scale="0.5 0.5"><object name="To" at="10 10" size="110 154"/></object>
        <use prefab="poker/flying-card"/></change>)");
    const engine::SceneObject& scene = *DealingSystem::instance->Object().Parent();
    engine::SceneObject &card = scene.Need("FlyingCard"), &to = scene.Need("To");
    engine::Tween flight = card.Need<FlyingCard>().Fly(scene.Need("From"), to, 1);
    table.driver.Wait(0.5);
    EXPECT_TRUE(card.IsActive());
    flight.Complete();
    EXPECT_FALSE(card.IsActive());
    EXPECT_NEAR((card.WorldPosition() - to.WorldPosition()).Length(), 0, 0.01);
    EXPECT_NEAR(card.scale.y, 0.5, 0.001);
}

TEST(ForcingButton, StepsThroughItsValuesAndIsUsedOnce) {
    PokerTable table(R"(families="F0SF0")", R"(<change path="PickDialog" size="1120 592">
        <use prefab="poker/forcing-button" caption="WHEEL" values="500 4000" texts="MINOR|MAJOR"/></change>)");
    PlayMode::Current() = GameMode::Training;
    PickScreenInterfaceBehaviour::instance->Open();
    table.driver.Until("Forcing", Is::Alive);
    for (const char* text : {"MINOR", "MAJOR", "OFF", "MINOR"}) {
        table.driver.Tap("Forcing");
        table.driver.Expect("Forcing/Number", text);
    }
    auto& button = table.driver.Get<ForcingButton>("Forcing");
    EXPECT_EQ(button.Take(), 500);
    EXPECT_FALSE(button.Take());
    table.driver.Expect("Forcing/Number", "OFF");
}

}  // namespace
}  // namespace casino::poker
