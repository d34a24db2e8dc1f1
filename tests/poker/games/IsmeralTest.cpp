#include <gtest/gtest.h>

#include "engine/Numbers.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/guides/FlashingRow.h"
#include "poker/games/bonuses/ismeral/IsmeralBonusManager.h"

namespace casino::poker {
namespace {

TEST(IsmeralRules, AnAwardSetsTheGamesLeftAndRaisesTheirMultipliers) {
    using ismeral::FreeGames;
    const struct {
        FreeGames before;
        ismeral::Award award;
        FreeGames after;
    } cases[]{
        {{}, {4, 5}, {0, 4, {5, 5, 5, 5, 0}}},
        {{1, 3, {2, 4}}, {4, 3}, {1, 5, {5, 7, 3, 3, 0}}},
        {{1, 5, {2, 2, 2, 2}}, {3, 3}, {1, 4, {5, 5, 5, 2, 0}}},
        {{21, 23, {4, 10}}, {3, 3}, {21, 23, {7, 12}}},
        {{23, 25, {4, 4}}, {3, 3}, {23, 25, {4, 4}}},
    };
    for (auto [games, award, after] : cases) {
        games.Add(award);
        EXPECT_EQ(games, after);
    }
}

TEST(IsmeralRules, TheEndScreenMeasuresTheWinByHalfTheBet) {
    for (const auto& [credits, level] : {std::pair{0, 0}, {50, 1}, {60, 2}, {100, 2}, {110, 3}})
        EXPECT_EQ(IsmeralBonusDisplay::GetBonusLevelFor(credits, 20), level) << credits;
}

class Ismeral : public testing::Test {
protected:
    using Manager = PokerTable::Manager;
    static constexpr const char *royal = "Th Jh Qh Kh Ah", *flush = "2h 5h 7h 9h Jh";

    Ismeral() {
        GaffChecker::allowsAlways = true;
        PokerTable::BetFully();
        Bonus().forcedGames->Force(3);
    }
    ~Ismeral() override { GaffChecker::allowsAlways = false; }

    static IsmeralBonusManager& Bonus() { return IsmeralBonusManager::Get(); }
    static std::string ShownCredits() { return engine::Driver::Text("Credits/Number"); }

    // Returns how many there were.
    int PlayFreeFlushes(int& won, const std::string& frozen) {
        int count = 0;
        for (; IsmeralBonusManager::InBonus(); ++count) {
            EXPECT_EQ(ShownCredits(), frozen);
            const int multiplier = Bonus().Games().multipliers.front();
            table.PlayPat(flush);
            EXPECT_EQ(Manager::Ledger().Staked(), 0);
            won += 3 * PokerTable::HandAt(0).PayFor(HandResultType::Flush) * multiplier;
        }
        return count;
    }

    PokerTable table{PokerTable::Scene{"Ismeral_3H"}};
};

TEST_F(Ismeral, TheCreditsStandStillUntilTheEndScreenWhichShowsTheFirstGameAgain) {
    table.PlayPat(flush);
    const int first = Manager::Ledger().Won();
    EXPECT_EQ(Bonus().Games().multipliers.front(), 2) << "no multiplier was chosen";

    int won = first;
    EXPECT_GE(PlayFreeFlushes(won, "9,970"), 3);
    EXPECT_EQ(Manager::GetCash(), 9970 + won);
    EXPECT_EQ(ShownCredits(), engine::Grouped(9970 + won));
    EXPECT_EQ(engine::Driver::Text("Win/Number"), engine::Grouped(won));
    EXPECT_EQ(engine::Driver::Text("Hand0/ResultWin"), std::to_string(first / 3));
    EXPECT_TRUE(engine::Driver::Get<FlashingRow>("Guides/Flush").IsFlashing());
}

TEST_F(Ismeral, ADealtRoyalFlushThatWinsFreeGamesIsPaidOnce) {
    PokerTable::PressDeal(royal);
    table.driver.Until([] { return IsmeralBonusManager::InBonus(); }, "the free games");
    table.Await(GameStateType::WaitingForDeal);
    int won = 12'000;
    PlayFreeFlushes(won, "21,970");
    EXPECT_EQ(Manager::GetCash(), 9970 + won);
    EXPECT_EQ(ShownCredits(), engine::Grouped(9970 + won));
}

TEST_F(Ismeral, OnlyTheFullBetWinsFreeGames) {
    PokerTable::Bet(5);
    table.PlayPat(flush);
    EXPECT_FALSE(IsmeralBonusManager::InBonus());
}

TEST_F(Ismeral, FreeGamesNeedNoCreditsAndKeepTheirBet) {
    table.PlayPat(flush);
    EXPECT_FALSE(engine::Driver::Get<engine::Button>("BetOne").IsAlive());
    Manager::CollectBet(Manager::GetCash());
    Send<Message::TestBetButtons>();
    table.Deal(flush);
    EXPECT_EQ(Bonus().Games().played, 1);
}

TEST_F(Ismeral, FreeGamesThatAreLeftWithThePickerOpenArePlayed) {
    table.PlayPat(flush);
    Send<Message::OpenPickScreen>();
    PokerTable::Leave();
    EXPECT_FALSE(IsmeralBonusManager::InBonus());
}

TEST_F(Ismeral, AFreeGameThatIsLeftKeepsItsHolds) {
    table.PlayPat(flush);
    table.Deal("Th Jh Qh Kh 3c");
    PokerTable::Hold({4});
    std::vector<int> held;
    engine::Subscription drawing =
        On<Message::DrawBegins>().Add([&](auto) { held.push_back(PokerTable::HandAt(0).CountHeld()); });
    PokerTable::Leave();
    drawing.End();
    ASSERT_GE(held.size(), 3);
    EXPECT_EQ(held.front(), 1);
    EXPECT_FALSE(IsmeralBonusManager::InBonus());
}

}  // namespace
}  // namespace casino::poker
