#include <numeric>

#include <gtest/gtest.h>

#include "poker/framework/PokerTable.h"
#include "poker/games/bonuses/morvanth/MorvanthDealingSystem.h"
#include "poker/games/bonuses/morvanth/MorvanthRules.h"

namespace casino::poker {
namespace {

const ExtraHands* MorvanthHands() {
    return static_cast<MorvanthDealingSystem&>(*DealingSystem::instance).GetBonusHands();
}

TEST(MorvanthRules, TheMultipliersAddUpAndStayWithinTheirBounds) {
    using enum HandResultType;
    const struct {
        HandResultType dealt;
        int mainHands, hands, total, highest;
    } cases[]{{JacksOrBetter, 3, 3, 3, 1}, {TwoPair, 3, 6, 6, 1},         {FullHouse, 3, 9, 24, 3},
              {JacksOrBetter, 5, 3, 5, 3}, {JacksOrBetter, 10, 9, 10, 2}, {FullHouse, 10, 9, 80, 10}};
    for (const auto& expected : cases) {
        const MorvanthAward award =
            GetBonusHandsNumber(GameFamily::F0SF1, expected.dealt, expected.mainHands);
        EXPECT_EQ(award.highest, expected.highest);
        for (int attempt = 0; attempt < 50; ++attempt) {
            const std::vector<int> drawn = award.DrawMultipliers();
            ASSERT_EQ(std::ssize(drawn), expected.hands);
            ASSERT_EQ(std::reduce(drawn.begin(), drawn.end()), expected.total);
            ASSERT_GE(std::ranges::min(drawn), 1);
            ASSERT_LE(std::ranges::max(drawn), expected.highest);
        }
    }
}

TEST(Morvanth, APayingDealOpensHandsThatPayTheirMultipliers) {
    PokerTable table(PokerTable::Scene{"Morvanth_3H"});
    table.Bet(5);
    table.Deal("Qs Qh Qc 4h 4c");
    EXPECT_FALSE(MorvanthHands()) << "without the bonus bet";
    table.Draw();
    table.BetFully();
    const int paid = table.PlayPat("Qs Qh Qc 4h 4c");
    EXPECT_EQ(paid, (3 + 24) * table.HandAt(0).GetWinnings());

    const int before = PokerTable::Manager::GetCash();
    table.PressDeal("Th Jh Qh Kh Ah");
    table.driver.Wait(2);
    table.Await(GameStateType::WaitingForDeal);
    EXPECT_EQ(PokerTable::Manager::GetCash(), before - 30 + 24000);
    table.Deal("2s 5h 9c Jh Kc");
    EXPECT_FALSE(MorvanthHands());
}

TEST(Morvanth, BonusHandsKeepTheHoldsAndDrawNoCardThatHandZeroHad) {
    PokerTable table(PokerTable::Scene{"Morvanth_10H"});
    table.BetFully();
    table.Deal("3s Qh 7c Qc 9d");
    table.Hold({1, 3});
    table.Stack(0, "2c 2d 2h");
    for (const ExtraHand* hand : MorvanthHands()->InPlay()) table.Stack(hand->HandIndex, "2h 2c 2d As Ks 5s");
    table.Draw();
    for (const ExtraHand* hand : MorvanthHands()->InPlay())
        EXPECT_TRUE(std::ranges::equal(hand->GetCodes(), CodesOf("As Qh Ks Qc 5s")));
}

TEST(Morvanth, ThePanelComesDownAlsoAfterAnInstantDraw) {
    PokerTable table(PokerTable::Scene{"Morvanth_3H"});
    table.BetFully();
    table.Deal("Js Jh 4c 8d 9h");
    table.Hold({0, 1, 2, 3, 4});
    table.PressDraw();
    table.AwaitShown("ReturnMessage");
    EXPECT_FALSE(engine::Driver::Get<engine::Button>("Banner").isReady);
}

TEST(Morvanth, ARoundThatIsLeftWithThePanelDownIsPlayed) {
    PokerTable table(PokerTable::Scene{"Morvanth_3H"});
    table.BetFully();
    table.Deal("3s Qh 7c Qc 9d");
    table.Hold({1, 3});
    engine::Driver::Get<engine::Button>("Banner").Click();
    table.driver.Wait(1.5);
    EXPECT_GE(table.Leave(), 6 * 5);
}

}  // namespace
}  // namespace casino::poker
