#include <gtest/gtest.h>

#include "engine/ui/Input.h"
#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/guides/FlashingRow.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "poker/paytables/HoldWorth.h"
#include "poker/trainer/StoplightBinding.h"

namespace casino::poker {
namespace {

struct RaceTable : PokerTable {
    using Deals = std::array<const char*, 3>;

    RaceTable() : PokerTable(Scene{"Vendrake_3H"}) { BetFully(); }

    void DealThree(const Deals& deals, GameStateType until = GameStateType::WaitingForDraw) {
        PressDeal();
        for (int hand = 0; hand < 3; ++hand) Stack(hand, deals[hand]);
        Await(until);
    }
    static bool Has(int hand, std::string_view cards) {
        return std::ranges::equal(HandAt(hand).GetCards(), CardsOf(cards));
    }
};

constexpr const char *rags = "2c 5d 7h 9s 4c", *jacks = "Js Jh 4c 8d 9h", *fourToARoyal = "Th Jh Qh Kh 3c";

TEST(Vendrake, TheMostPromisingDealComesToTheMainPositionAndTiesGoToTheLowerHand) {
    const char* sameJacks = "Jh Js 4c 8d 9h";
    const std::pair<RaceTable::Deals, const char*> cases[]{{{rags, jacks, fourToARoyal}, fourToARoyal},
                                                           {{rags, jacks, sameJacks}, jacks},
                                                           {{sameJacks, jacks, rags}, sameJacks}};
    RaceTable table;
    for (const auto& [deals, chosen] : cases) {
        table.DealThree(deals);
        EXPECT_TRUE(table.Has(0, chosen)) << chosen;
        table.Draw();
    }
}

TEST(Vendrake, ASwipeHoldsCardsThoughItHasPassedAnotherHand) {
    RaceTable table;
    table.DealThree({jacks, rags, rags});
    table.driver.Frame();
    const auto middleOf = [](const char* card) { return engine::Driver::Find(card).WorldPosition(); };
    engine::Input& input = engine::TheInput();
    input.Press(middleOf("Hand0/Card1") - engine::Vec2{70, 0});
    input.Move(middleOf("Hand1/Card5"));
    input.Release(middleOf("Hand0/Card5"));
    table.driver.Frame();
    EXPECT_TRUE(table.HandAt(0).GetCardsHeld()[4]);
}

// The percentages that are shown rely on this.
TEST(Vendrake, TheTrainerThatChoosesKnowsThePaysOfEveryOfferedTable) {
    RaceTable table;
    for (const Paytable* offered : table.Offered()) {
        const HoldWorth worth(offered->GetValues(), offered->GetGameType());
        for (const char* deal : {rags, jacks, fourToARoyal, "2c 2d Ah 9s 4c", "Ac Ad 7h 9s Kc"}) {
            const Codes cards = CodesOf(deal);
            EXPECT_NEAR(
                StoplightBinding::GetEV(offered->family, cards[0], cards[1], cards[2], cards[3], cards[4]),
                worth.Best(HoldWorth::Cards(cards.data(), handSize)).worth, 1e-3)
                << engine::EnumName(offered->family) << ": " << deal;
        }
    }
}

TEST(Vendrake, ASwappedHandIsPlayedOnAllThreeAndDealWinsAreCreditedWithTheDraw) {
    RaceTable table;
    const int before = PokerTable::Manager::GetCash();
    table.DealThree({fourToARoyal, rags, jacks});
    EXPECT_EQ(PokerTable::Manager::GetCash(), before - 30);

    engine::Driver::Get<engine::Button>("Hand2/Swap").Click();
    table.Hold({4});
    EXPECT_EQ(table.HandAt(0).CountHeld(), 0);
    table.driver.Frame();
    engine::Driver::Expect("PlayBar/Draw", engine::Is::Dead);
    table.driver.Until([] { return !DealingSystem::instance->tapLocks.IsLocked(); }, "the swap");
    EXPECT_TRUE(table.IsShown("Wins0/DealWin"));
    EXPECT_FALSE(table.IsShown("Wins2/DealWin"));
    EXPECT_TRUE(table.IsShown("Hand2/BannerBest"));
    EXPECT_TRUE(table.IsShown("Hand0/BannerOwn"));

    table.Hold({0, 1});
    EXPECT_FALSE(table.IsShown("Hand2/Swap"));
    for (int hand = 0; hand < 3; ++hand) {
        EXPECT_TRUE(table.Has(hand, jacks));
        EXPECT_EQ(table.HandAt(hand).GetPack()->Cards.size(), 47u);
        table.Stack(hand, "Jd 2c 7d");
    }
    EXPECT_EQ(table.Leave(), 5 + 3 * 15);
}

TEST(Vendrake, TheCreditsCountUpTheWinsOfTheDealToo) {
    RaceTable table;
    table.DealThree({jacks, jacks, jacks});
    const auto number = [](const char* display) {
        std::string text = engine::Driver::Text(display);
        std::erase(text, ',');
        return std::stoi(text);
    };
    const int credits = number("Credits/Number"), dealWins = number("Win/Number");
    table.Hold({0, 1});
    table.PressDraw();
    table.driver.Until([&] { return number("Credits/Number") > credits; }, "the count");
    EXPECT_LT(number("Credits/Number"), credits + dealWins);
    EXPECT_GE(number("Win/Number"), dealWins);
}

TEST(Vendrake, ATopAwardOnAnyHandIsPaidOnAllOnceAndTheNextDealStartsClean) {
    RaceTable table;
    table.DealThree({jacks, rags, "Th Jh Qh Kh Ah"}, GameStateType::WaitingForDeal);
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 16000 + 5);
    EXPECT_TRUE(engine::Driver::Get<FlashingRow>("Guides/RoyalFlush").IsFlashing());
    EXPECT_FALSE(engine::Driver::Get<FlashingRow>("Guides/JacksOrBetter").IsFlashing());

    table.DealThree({rags, jacks, rags});
    for (const char* lastWin : {"Wins2/DealWin", "Wins2/DrawWin"}) EXPECT_FALSE(table.IsShown(lastWin));
    table.PressDraw();
    for (int hand = 0; hand < 3; ++hand) EXPECT_TRUE(table.Has(hand, jacks));
    table.Await(GameStateType::WaitingForDeal);

    table.Choose(GameFamily::F7SF1);
    table.DealThree({jacks, "Ac Ad Ah As 3c", rags}, GameStateType::WaitingForDeal);
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 16000 + 5);

    // On Double Double Bonus these aces are an ordinary deal.
    table.Choose(GameFamily::F4SF0);
    table.DealThree({jacks, "Ac Ad Ah As 3c", rags});
}

TEST(Vendrake, ADealtRoyalFlushIsCountedAfterItsFanfareEvenIfCollectIsPressedMeanwhile) {
    RaceTable table;
    table.DealThree({"Th Jh Qh Kh Ah", jacks, rags}, GameStateType::CollectWinnings);
    auto& screen = *PlayScreenInterfaceBehaviour::instance;
    EXPECT_FALSE(screen.IsRollingUp());
    screen.Jam();
    table.driver.Until([&] { return screen.IsRollingUp(); }, "the count");
    EXPECT_FALSE(ResultSounds::IsAllHeldPlaying());
}

TEST(Vendrake, ATouchOnACardEndsTheCountOfTheDealsWins) {
    RaceTable table;
    table.PressDeal();
    for (int hand = 0; hand < 3; ++hand) table.Stack(hand, "Js Jh Jc 8d 8h");
    const auto& screen = *PlayScreenInterfaceBehaviour::instance;
    table.driver.Until([&] { return screen.IsRollingUp(); }, "the count");
    table.driver.TapAt(table.driver.Find("Hand0/Card1").ScreenArea().Centre());
    EXPECT_FALSE(screen.IsRollingUp());
}

TEST(Vendrake, WithoutTheBonusBetItIsPlainDrawPoker) {
    RaceTable table;
    table.DealThree({jacks, jacks, jacks});
    table.Hold({0, 1, 2, 3, 4});
    table.Draw();
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 3 * (5 + 5));
    BettingSystem::instance->SetBet({{{5}, {}, {}}});
    EXPECT_EQ(table.PlayPat(rags), 0) << "the last round's wins, on hands that no longer play";

    table.Bet(5);
    table.Deal("5s 6h 7c 8d 9h");
    EXPECT_FALSE(table.IsShown("Hand1/Swap"));
    table.Hold({0, 1, 2, 3, 4});
    table.Draw();
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 3 * 20);
}

}  // namespace
}  // namespace casino::poker
