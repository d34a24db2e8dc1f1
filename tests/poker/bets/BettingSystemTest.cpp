#include <gtest/gtest.h>

#include "poker/framework/PokerTable.h"
#include "poker/framework/bets/InitialSplitBetBettingSystem.h"

namespace casino::poker {
namespace {

using engine::Is;
using Manager = GameStateManagerBehaviour;

BettingSystem& Bets() { return *BettingSystem::instance; }

// Offline credits are topped up when they are set low, but not when bets take them there.
void LeaveCredits(int credits) {
    Manager::CollectBet(Manager::GetCash() - credits);
    Send<Message::TestBetButtons>();
}

// Presses on the model, which must also refuse what no button would offer.
void Press(BetButton button, int times = 1) {
    while (times-- > 0) Bets().Press(button);
}

TEST(BettingSystem, DealsAtTheFullBetAndBeginsAnewWithTheNextRoundsFirstPress) {
    PokerTable table;
    table.driver.Expect("Invitation", "PLAY 15 CREDITS");
    for (int press = 0; press < 5; ++press) table.driver.Tap("BetOne");
    table.driver.Expect("Bet/Number", "12");
    EXPECT_EQ(Manager::GetState(), GameStateType::WaitingForDeal);

    PickScreenInterfaceBehaviour::instance->SetPickedCards(table.CardsOf("2s 5h 8c Jd Kh"));
    table.driver.Tap("BetOne");
    table.Await(GameStateType::WaitingForDraw);
    EXPECT_EQ(Manager::GetCash(), 9985);
    for (const char* button : {"BetOne", "BetAll", "BetMax"}) table.driver.Expect(button, Is::Dead);
    Press(BetButton::SelectHands);  // this would change even a full bet
    table.Draw();
    EXPECT_EQ(Bets().GetTotalBet(), 15) << "the bet stays for the next deal";
    table.driver.Expect("Invitation", Is::Gone);

    table.driver.Tap("BetAll");
    table.driver.Expect("Bet/Number", "3");
    table.driver.Expect("Invitation", Is::Shown);
}

TEST(BettingSystem, RefusesEveryStepThatCostsMoreThanTheCredits) {
    const struct {
        const char *table, *model;
        BetButton button;
        int presses, credits, total;
    } cases[] = {
        // The next coin goes to all three hands.
        {"", "<InitialSplitBetBettingSystem/>", BetButton::BetOne, 6, 13, 12},
        {"", R"(<InitialSplitBetBettingSystem bonusBet="5"/>)", BetButton::BetMax, 1, 29, 1},
        {R"(model="SplitBetBettingSystem")", R"(<SplitBetBettingSystem bonusBet="5"/>)", BetButton::BetOne,
         17, 24, 20},
        {R"(bets="hand" model="BasicBetHandBettingSystem" panel="BasicBetHandBettingSystemInterfaceBehaviour")",
         "<BasicBetHandBettingSystem/>", BetButton::BetMax, 1, 14, 3},
        {R"(bets="hand" model="ComplexBetHandBettingSystem" panel="BasicBetHandBettingSystemInterfaceBehaviour")",
         R"(<ComplexBetHandBettingSystem bonusBet="1" fixedBonusBet="3"/>)", BetButton::BetOne, 6, 20, 15},
    };
    for (const auto& [attributes, model, button, presses, credits, total] : cases) {
        PokerTable table(std::string(R"(families="F0SF0" )") + attributes,
                         std::string(R"(<change path="Bets">)") + model + "</change>");
        LeaveCredits(credits);
        Press(button, presses);
        EXPECT_EQ(Bets().GetTotalBet(), total) << model;
        EXPECT_EQ(Manager::GetCash(), credits) << model;
        table.driver.Expect("BetMax", Is::Dead);
        table.driver.Until("Deal", Is::Alive);
        LeaveCredits(0);
        table.driver.Expect("BetOne", Is::Dead);
    }
}

TEST(BettingSystem, CollectsTheBonusAndTheFixedStakeAndLetsAShortPlayerGoDown) {
    PokerTable table(
        R"(families="F0SF0" bets="hand" model="ComplexBetHandBettingSystem" panel="BasicBetHandBettingSystemInterfaceBehaviour")",
        R"(<change path="Bets"><ComplexBetHandBettingSystem bonusBet="1" fixedBonusBet="3" ignoresBonusInPays="true"/></change>)");
    std::vector<bool> changes;
    On<PublicMessage::BonusBetChanges>().Add(&Bets(), [&](bool isOn) { changes.push_back(isOn); });
    for (int press = 0; press < 6; ++press) table.driver.Tap("BetOne");
    table.driver.Expect("BetOne/Number", "6");
    table.driver.Expect("SelectHands/Number", "3");
    table.driver.Expect("SelectHands", Is::Dead);
    EXPECT_TRUE(Bets().IsBonusBetActive());
    EXPECT_EQ(Bets().GetCurrentBet(2), 5);

    table.Deal("2s 5h 8c Jd Kh");
    EXPECT_EQ(Manager::GetCash(), 10000 - 21);
    table.Draw();

    LeaveCredits(2);
    table.driver.Tap("BetOne");
    EXPECT_EQ(Bets().GetTotalBet(), 3);
    table.driver.Expect("Deal", Is::Dead);
    table.driver.Tap("SelectHands");
    table.driver.Until("Deal", Is::Alive);
    EXPECT_EQ(changes, (std::vector{true, false}));

    // In the middle of the ladder no button steps down.
    table.Bet(3);
    table.driver.Expect("SelectHands", Is::Dead);
    table.driver.Tap("BetOne");
    EXPECT_EQ(Bets().GetTotalBet(), 1);
}

TEST(RisingBettingSystem, GoesOnFromTheLastRoundsBetUnlessThatWasTheMaximumOrTheCreditsEnd) {
    const std::pair<const char*, int> afterTheMaximum[]{
        {"Drelvin_3H", 1}, {"Velloran_3H", 1}, {"Zillane_3H", 1}, {"Selvane_3H", 1}, {"Norvell_3H", 30}};
    for (const auto& [scene, total] : afterTheMaximum) {
        SCOPED_TRACE(scene);
        PokerTable table(PokerTable::Scene{scene});
        const auto firstPressAt = [](int coins) {
            PokerTable::Bet(coins);
            Bets().SetAnyBetButtonPressed(false);
            Press(BetButton::BetOne);
            return Bets().GetTotalBet();
        };
        EXPECT_EQ(firstPressAt(4), 15);
        EXPECT_EQ(firstPressAt(5), total);
        LeaveCredits(8);
        EXPECT_EQ(firstPressAt(2), 1);
        PokerTable::Bet(3);
        EXPECT_EQ(Bets().GetTotalBet(), 1) << "a bet above the credits falls";
        const int fullBet = Bets().GetMaximumTotalBet();
        Manager::AddCash(fullBet - Manager::GetCash());
        table.driver.Tap("BetMax");
        EXPECT_EQ(Bets().GetTotalBet(), fullBet) << "the last credits still pay for it";
    }
}

TEST(BettingSystem, BetOneClimbsToTheBonusAndStartsAgainInsteadOfDealing) {
    const std::vector<int> onAllHands{2, 3, 6, 9, 12, 15, 30, 1};
    const std::pair<const char*, std::vector<int>> games[]{{"Hesparn_3H", onAllHands},
                                                           {"Mendrix_3H", onAllHands},
                                                           {"Morvanth_3H", onAllHands},
                                                           {"Vendrake_3H", onAllHands},
                                                           {"Jorvask100_100H", {2, 3, 4, 5, 6, 1}}};
    for (const auto& [scene, totals] : games) {
        PokerTable table(PokerTable::Scene{scene});
        EXPECT_EQ(table.TotalsAfter(BetButton::BetOne, std::ssize(totals)), totals) << scene;
    }
}

class LevelsBettingSystem : public InitialSplitBetBettingSystem {
public:
    LevelsBettingSystem() { betOneGoesOn = true; }

private:
    BetLadder Ladder() const override {
        BetLadder ladder = InitialSplitBetBettingSystem::Ladder();
        ladder.fixedBonuses = {5, 10};
        return ladder;
    }
};
REGISTER_COMPONENT(LevelsBettingSystem);

TEST(BettingSystem, TestsTheCreditsForAGamesOwnButtonAndDealsAtTheLastLevel) {
    PokerTable table(R"(families="F0SF0" model="LevelsBettingSystem")");
    LeaveCredits(24);
    Bet wanted = Bets().Ladder().BetMax();
    EXPECT_FALSE(Bets().TryBet(wanted));
    wanted.fixedBonus = 5;
    EXPECT_TRUE(Bets().TryBet(wanted));
    table.driver.Expect("Bet/Number", "20");
    EXPECT_EQ(Bets().GetBetStep(), 7);

    table.Deal("2s 5h 8c Jd Kh");
    EXPECT_EQ(Manager::GetCash(), 4);
    EXPECT_FALSE(Bets().TryBet(Bets().Ladder().InitialBet())) << "in mid-round";
    table.Draw();

    Manager::AddCash(100);
    Press(BetButton::BetOne);
    table.Await(GameStateType::WaitingForDraw);
    EXPECT_EQ(Bets().GetTotalBet(), 25) << "the first press went on from the last bet";
}

TEST(BettingSystem, ARefusedFirstPressStillLeavesTheNextOneToBeginAnew) {
    PokerTable table(R"(families="F0SF0" model="LevelsBettingSystem")");
    PokerTable::Bet(2);
    LeaveCredits(8);
    Bets().SetAnyBetButtonPressed(false);
    Press(BetButton::BetOne);
    EXPECT_EQ(Bets().GetTotalBet(), 6);
    Press(BetButton::BetAllHands);
    EXPECT_EQ(Bets().GetTotalBet(), 3);
}

TEST(BettingSystem, GoesOnFromTheBetOnceTheLastRoundHasLeftTheTable) {
    PokerTable table;
    PokerTable::Bet(2);
    table.PlayPat("2s 5h 8c Jd Kh");
    CreditsInPlay::OnClearLastRound.Raise();
    Press(BetButton::BetAllHands);
    EXPECT_EQ(Bets().GetTotalBet(), 9);
}

TEST(BettingSystem, KeepsItsButtonsThroughAPauseInsideAPause) {
    PokerTable table;
    table.driver.Tap("PlayBar/SeePays");
    Manager::Pause();  // as an alert does
    LeaveCredits(10);
    table.driver.Expect("BetOne", Is::Dead);
    Manager::Unpause();
    table.driver.Tap("PaysDialog/CloseButton");
    table.driver.Until("BetOne", Is::Alive);
    table.driver.Expect("BetMax", Is::Dead);
}

}  // namespace
}  // namespace casino::poker
