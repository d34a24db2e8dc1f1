// Mirabeth: the column of multipliers, on the guides and on the hands.
#include <gmock/gmock.h>

#include "poker/framework/PokerTable.h"
#include "poker/games/multipliers/mirabeth/MirabethAudioManagerBehaviour.h"
#include "poker/games/multipliers/mirabeth/MirabethMultiplierManager.h"

namespace casino::poker {
namespace {

using engine::Driver;

class MirabethTable : public PokerTable {
public:
    explicit MirabethTable(int column) : PokerTable(Scene{"Mirabeth_3H"}) {
        BetFully();
        MirabethMultiplierManager::instance->forcedColumn.Force(column);
    }
    static int CountTabs() {
        const auto tabs = Driver::Get<engine::Picture>("Guides/Left").Object().Parent()->FindAll("Tab*");
        return static_cast<int>(std::ranges::count_if(
            tabs, [](const auto* tab) { return tab->name == "Tab" && tab->IsActive(); }));
    }
};

TEST(Mirabeth, EachHandIsMultipliedByItsOwnRowAndTheWinningTabsStayUntilTheBetChanges) {
    // Three of a kind has 3, the full house 1 and four of a kind 2.
    MirabethTable table(5);
    table.Deal("Js Jh Jd 4c 9h");
    table.driver.Wait(1);
    EXPECT_EQ(Driver::Text("ThreeOfAKind/Pay"), "15 x 3");
    EXPECT_EQ(Driver::Text("FullHouse/Pay"), "45");
    EXPECT_EQ(table.CountTabs(), 5);
    table.Hold({0, 1, 2});
    table.Stack(0, "2s 7d");
    table.Stack(1, "2s 2d");
    table.Stack(2, "Jc 2d");
    table.Draw();
    EXPECT_EQ(Driver::Text("Hand0/ResultWin"), "15 x 3 = 45");
    EXPECT_EQ(Driver::Text("Hand1/ResultWin"), "45");
    EXPECT_EQ(GameStateManagerBehaviour::Ledger().Credited(), 45 + 45 + 250);
    EXPECT_EQ(table.CountTabs(), 2);

    table.Bet(5);
    EXPECT_EQ(table.CountTabs(), 0);
    EXPECT_EQ(table.PlayPat("Js Jh Jd 4c 4h"), 3 * 45);
    EXPECT_EQ(table.CountTabs(), 0);
}

TEST(Mirabeth, APlayerWhoLeavesHoldsForTheMultipliers) {
    MirabethTable table(5);
    table.Deal("Js Jh Jd 4c 4h");
    table.Leave();
    EXPECT_EQ(table.HandAt(0).CountHeld(), 3);
}

TEST(Mirabeth, ADealtRoyalIsMultipliedAtOnce) {
    MirabethTable table(7);
    table.PressDeal("Ts Js Qs Ks As");
    table.Await(GameStateType::WaitingForDeal);
    EXPECT_EQ(Driver::Text("Hand2/ResultWin"), "4000 x 5 = 20,000");
    EXPECT_EQ(GameStateManagerBehaviour::Ledger().Credited(), 3 * 20000);
}

TEST(Mirabeth, TheBonusComesToAllHandsAtOnce) {
    MirabethTable table(0);
    table.Bet(5);
    const BetLadder ladder = BettingSystem::instance->Ladder();
    EXPECT_TRUE(ladder.IsFull(ladder.BetOne(BettingSystem::instance->GetBet())));
}

TEST(Mirabeth, OnlyAMultiplierAboveAllBeforeItSounds) {
    MirabethTable table(0);
    std::vector<int> sounded;
    for (const int multiplier : {3, 2, 5, 5})
        if (MirabethAudioManagerBehaviour::PlayHighestMultiplier(multiplier)) sounded.push_back(multiplier);
    EXPECT_THAT(sounded, testing::ElementsAre(3, 5));
}

}  // namespace
}  // namespace casino::poker
