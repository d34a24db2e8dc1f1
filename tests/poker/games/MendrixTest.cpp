#include <gtest/gtest.h>

#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/guides/FlashingRow.h"
#include "poker/games/bonuses/mendrix/MendrixRules.h"

namespace casino::poker {
namespace {

TEST(MendrixRules, TheMorePromisingSuitIsChosen) {
    using enum Card::Suit;
    const struct {
        const char* dealt;
        bool isWild;
        std::optional<Card::Suit> chosen;
    } cases[]{{"Th Jh Qc Kc 2d", false, Clubs}, {"Th Jh Qc Kc 2d", true, Hearts},
              {"As Ks Qs Jh Th", true, Spades}, {"5d Jc Qc Jd Qd", false, Diamonds},
              {"Jd Qd 5h Jc Qc", false, Clubs}, {"9h Ah Kc Qd Js", false, std::nullopt}};
    for (const auto& [dealt, isWild, chosen] : cases)
        EXPECT_EQ(ChooseRoyalSuit(PokerTable::CardsOf(dealt), isWild), chosen) << dealt;
}

TEST(Mendrix, RoundTwoHoldsWhatItsOwnHandFoundInRoundOne) {
    PokerTable table(PokerTable::Scene{"Mendrix_3H"});
    table.BetFully();
    table.Deal("Js 4h Qs 7c 9d");
    table.Hold({1});
    for (const int hand : {0, 1, 2}) table.Stack(hand, "2c 6d 8s Kd");
    table.Stack(3, "2c Ks 5d");
    table.Stack(4, "2c Kh Jd");
    table.Stack(5, "2c 3h 5d");
    table.Stack(6, "As Ts");
    for (const int hand : {7, 8}) table.Stack(hand, "2c 3h 5d");
    table.Draw();
    EXPECT_TRUE(std::ranges::equal(table.HandAt(6).GetCodes(), CodesOf("Js As Qs Ks Ts")));
    EXPECT_EQ(table.HandAt(7).CountHeld(), 2);
    const int royal = MendrixBonusPay(*PokerTable::Manager::GetActivePaytable(), HandResultType::RoyalFlush);
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), royal + 10);
    EXPECT_FALSE(table.driver.Get<FlashingRow>("Guides/RoyalFlush").IsFlashing());  // no main hand has one
    table.driver.Until([&] { return table.HandAt(0).Object().alpha == 1; }, "the main hands in full colour");
}

TEST(Mendrix, ABonusHandsWinIsHeardAtTheFastestSpeedToo) {
    PokerTable table(PokerTable::Scene{"Mendrix_3H"});
    PokerTable::Manager::SetGameSpeed(2);
    table.BetFully();
    table.Deal("Jh Qh Kh Ah 9c");
    table.Stack(3, "Js");
    table.PressDraw();
    table.driver.Until([&] { return table.HandAt(3).GetWinnings() > 0; }, "the win");
    EXPECT_TRUE(ResultSounds::IsResultPlaying());
}

TEST(Mendrix, NeitherALowerBetNorADealtRoyalFlushStartsTheBonus) {
    PokerTable table(PokerTable::Scene{"Mendrix_3H"});
    table.Bet(5);
    table.Deal("Js Qs Ks As 9d");
    EXPECT_EQ(DealingSystem::instance->GetAllHands().size(), 3u);
    table.Draw();
    table.BetFully();
    table.PressDeal("Th Jh Qh Kh Ah");
    EXPECT_EQ(table.Leave(), 12000);
    EXPECT_EQ(DealingSystem::instance->GetAllHands().size(), 3u);
}

}  // namespace
}  // namespace casino::poker
