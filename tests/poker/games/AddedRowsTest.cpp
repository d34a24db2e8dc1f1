// The games whose bonus bet adds rows: Velloran's colours, Stalbrin's face cards and Ulvarde's copies.
#include <gmock/gmock.h>

#include "foundation/Instance.h"
#include "poker/features/sounds/VelloranAudioManager.h"
#include "poker/framework/PokerTable.h"
#include "poker/games/rows/ulvarde/UlvardeRules.h"
#include "poker/paytables/HoldWorth.h"

namespace casino::poker {
namespace {

using engine::Driver;

class AddedRowsTable : public PokerTable {
public:
    explicit AddedRowsTable(std::string name) : PokerTable(Scene{std::move(name)}) {}

    // What hand 0 wins with these cards, held whole.
    int WinOf(std::string_view cards) {
        PlayPat(cards);
        return HandAt(0).GetWinnings();
    }
};

TEST(AddedRows, TheLastWinStaysInViewUntilTheNextDealOrPayTable) {
    for (const char* scene : {"Velloran_3H", "Stalbrin_3H", "Ulvarde_3H"}) {
        SCOPED_TRACE(scene);
        AddedRowsTable table(scene);
        const auto shown = [] { return Driver::Text("Win/Number"); };
        const auto winAndBet = [&] {
            const int win = table.PlayPat("Js Jh Jc 8d 8h");
            BettingSystem::instance->BetOneClicked();
            EXPECT_EQ(shown(), std::to_string(win));
        };
        winAndBet();
        table.Deal("2c 5d 7h 9s 4c");
        EXPECT_EQ(shown(), "");
        table.Draw();
        winAndBet();
        table.Choose(GameType::DoubleBonus);
        EXPECT_EQ(shown(), "");
    }
}

TEST(Velloran, PaysAColourOnlyWithTheBonusAndLeavesASuitItsResult) {
    AddedRowsTable table("Velloran_3H");
    table.Choose(GameFamily::F0SF1);
    table.Bet(5);
    EXPECT_EQ(table.WinOf("2h 5d 8h Jd Kh"), 0);
    EXPECT_EQ(Driver::Text("RedFlush/Pay"), "Bet Up");

    table.BetFully();
    EXPECT_EQ(Driver::Text("RedFlush/Pay"), "20");
    const std::pair<const char*, int> cases[]{{"2h 5d 8h Jd Kh", 20},  {"2h 5h 8h Jh Kh", 25},
                                              {"5s 6c 7s 8c 9s", 300}, {"5s 6s 7s 8s 9s", 250},
                                              {"2h 5d 8h Jd Ks", 0},   {"Th Jd Qh Kd Ah", 2000}};
    for (const auto& [cards, win] : cases) EXPECT_EQ(table.WinOf(cards), win) << cards;
    EXPECT_TRUE(table.IsShown("RedRoyalFlush/Light"));
    EXPECT_FALSE(table.IsShown("RedFlush/Light"));
}

TEST(Velloran, ClimbsToTheBonusWithoutDealingAndBeginsAgain) {
    AddedRowsTable table("Velloran_3H");
    EXPECT_THAT(table.TotalsAfter(BetButton::BetOne, 8), testing::ElementsAre(2, 3, 6, 9, 12, 15, 30, 1));
    EXPECT_THAT(table.TotalsAfter(BetButton::BetAllHands, 7), testing::ElementsAre(3, 6, 9, 12, 15, 30, 3));
}

TEST(Velloran, DrawsNoCardWhileAWinClipPlays) {
    AddedRowsTable table("Velloran_3H");
    table.BetFully();
    table.Deal("7s 7h 7d 7c 9h");
    table.Hold({0, 1, 2, 3});
    table.PressDraw();
    table.driver.Until([] { return PokerTable::HandAt(0).GetWinnings() > 0; });
    table.driver.Until([] { return !Instance<VelloranAudioManager>()->isPlayingWinSound(); });
    EXPECT_EQ(table.HandAt(1).GetWinnings(), 0);
}

TEST(Stalbrin, ClimbsThroughBothLevelsAndItsPanelFollows) {
    AddedRowsTable table("Stalbrin_3H");
    EXPECT_THAT(table.TotalsAfter(BetButton::BetOne, 6), testing::ElementsAre(2, 3, 6, 9, 12, 15));
    const std::pair<int, const char*> steps[]{{18, "125"}, {30, "400"}, {1, "Bet Up"}};
    for (const auto& [total, pay] : steps) {
        EXPECT_THAT(table.TotalsAfter(BetButton::BetOne, 1), testing::ElementsAre(total));
        table.driver.Until([&] { return Driver::Text("BonusRows/Stalbrin_FullHouse_3Q/Cell1") == pay; }, pay);
    }
}

TEST(Stalbrin, PaysEachLevelItsOwnAndEndsTheRoundOnADealt6000) {
    AddedRowsTable table("Stalbrin_3H");
    table.TotalsAfter(BetButton::BetAllHands, 6);
    EXPECT_EQ(table.WinOf("7s 7h 7d 7c Ah"), 1000);
    EXPECT_EQ(table.WinOf("7s 7h 7d 7c 9h"), 125);
    table.BetFully();
    EXPECT_EQ(table.WinOf("7s 7h 7d 7c Kh"), 3000);
    table.Deal("Qs Qh Qc Kd Kh");
    EXPECT_EQ(table.Leave(), 3 * 400) << "a player who has left does not draw to three queens";

    for (const bool isTurbo : {false, true}) {
        PokerTable::Manager::SetGameSpeed(isTurbo, 0.1f);
        const int before = PokerTable::Manager::GetCash();
        table.PressDeal("7s 7h 7d 7c Ah");
        table.Await(GameStateType::WaitingForDeal);
        EXPECT_EQ(PokerTable::Manager::GetCash(), before - 30 + 3 * 6000);
    }

    // Four aces with a 2 pay most at five credits a hand, and end the round there too.
    table.Choose(GameFamily::F4SF2);
    table.Bet(5);
    table.PressDeal("As Ah Ad Ac 2h");
    table.Await(GameStateType::CollectWinnings);
}

// The percentage that is shown is that of the second level only.
TEST(Stalbrin, ReturnsAFairShareAtTheFirstLevelToo) {
    AddedRowsTable table("Stalbrin_3H");
    for (const Paytable* offered : table.Offered()) {
        HoldWorth worth(offered->GetValues(PaytableType::Bonus), offered->GetGameType());
        worth.SetPays([&](HandResultType result, auto) { return offered->CalculateWinnings(result, 6); });
        EXPECT_NEAR(worth.Average() / 6, 0.98, 0.03) << engine::EnumName(offered->family);
    }
}

TEST(Ulvarde, ChoosesTheCardThatTheDealLacks) {
    using enum GameType;
    struct {
        const char* dealt;
        GameType type;
        const char* copy;
        int count;
    } cases[]{{"7c 7d 7h Ks 2c", Jacks, "7s", 5},  {"7c 7d 7h Ks 2c", TripleDoubleBonus, "7s", 3},
              {"Ks 7c 7s 7h Kc", Jacks, "7d", 5},  {"Qc Qd Qh Qs 2c", TripleDoubleBonus, "Qs", 5},
              {"Th Jh Qh Kh 4c", Jacks, "Ah", 5},  {"9s Ts Js Qs Ks", Jacks, "As", 5},
              {"2c 2h 9d Ks 4c", Deuces, "2d", 4}, {"Th Jh 2c Kh Ah", Deuces, "Qh", 5},
              {"7c 7d 7h 7s 2c", Deuces, "", 0},   {"7c 7d Kh Ks 2c", Jacks, "", 0}};
    for (const auto& [dealt, type, copy, count] : cases) {
        const Codes codes = CodesOf(dealt);
        const auto copies = BonusCardsFor(std::span<const int>(codes).first<5>(), type);
        EXPECT_EQ(copies ? copies->count : 0, count) << dealt;
        if (copies && count > 0) {
            EXPECT_EQ(copies->card, PokerTable::CardOf(copy)) << dealt;
        }
    }
}

TEST(Ulvarde, StacksEveryPackForOneDealAndPaysFiveOfAKind) {
    AddedRowsTable table("Ulvarde_3H");
    const Card seven = table.CardOf("7s");
    const auto sevensOf = [&](int hand) {
        return std::ranges::count(table.HandAt(hand).GetPack()->Cards, seven);
    };
    table.Bet(5);
    table.Deal("7c 7d 7h Ks 2c");
    EXPECT_EQ(sevensOf(0), 1);
    table.Draw();

    table.BetFully();
    table.PressDeal("7c 7d 7h Ks 2c");
    table.AwaitShown("DryingLine");
    EXPECT_FALSE(Driver::Get<engine::Button>("PlayBar/Draw").IsAlive());
    table.Await(GameStateType::WaitingForDraw);
    table.driver.Until([] { return !PokerTable::IsShown("DryingLine"); });
    for (int hand = 0; hand < 3; ++hand) EXPECT_EQ(sevensOf(hand), 6);
    table.Hold({0, 1, 2});
    std::ranges::partition(table.HandAt(1).GetPack()->Cards, [&](const Card& card) { return card == seven; });
    table.Draw();
    EXPECT_EQ(table.HandAt(1).GetWinnings(), 1000);
    EXPECT_EQ(Driver::Text("Hand1/ResultName"), "Five 5 thru K");

    table.Deal("3c 5d 9h Js Kc");
    for (int hand = 0; hand < 3; ++hand) {
        EXPECT_EQ(sevensOf(hand), 1);
        EXPECT_EQ(table.HandAt(hand).GetPack()->Cards.size(), 47u);
    }
}

// Were the copies taken out after the shuffle, the one that stays would lie deep in the pack.
TEST(Ulvarde, ACopiedCardIsDealtAsOftenAsAnyOtherAfterwards) {
    AddedRowsTable table("Ulvarde_3H");
    const Card seven = table.CardOf("7s");
    constexpr int deals = 1040;
    std::ptrdiff_t dealt = 0;
    for (int deal = 0; deal < deals; ++deal) {
        DealingSystem::instance->AddToPacks(seven, 5);
        Send<Message::ReplaceAllCardsInAllPacksAndShuffle>();
        for (int hand = 0; hand < 3; ++hand)
            dealt += std::ranges::count(table.HandAt(hand).GetPack()->Peek(5), seven);
    }
    EXPECT_NEAR(static_cast<double>(dealt), 3 * deals * 5 / cardsInPack, 66);  // four standard errors
}

}  // namespace
}  // namespace casino::poker
