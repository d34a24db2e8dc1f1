// The two games in which a dealt card changes before the draw.
#include <set>

#include <gtest/gtest.h>

#include "foundation/Instance.h"
#include "ingame/PracticeGame.h"
#include "poker/cards/LexicographicRank.h"
#include "poker/framework/PokerTable.h"
#include "poker/games/changedcard/jandrove/JandroveBonusFeature.h"
#include "poker/games/changedcard/wintrebe/WintrebeBonusBehaviour.h"
#include "poker/games/changedcard/wintrebe/WintrebeCustomPaytable.h"
#include "poker/games/changedcard/wintrebe/WintrebeDealingSystem.h"
#include "poker/games/changedcard/wintrebe/WintrebePickScreen.h"
#include "poker/paytables/HoldWorth.h"

namespace casino::poker {
namespace {

template <size_t size = 5>
std::array<int, size> Some(std::string_view text) {
    std::array<int, size> cards{};
    std::ranges::copy(CodesOf(text), cards.begin());
    return cards;
}

void ExpectOnEveryHand(std::string_view cards) {
    for (const auto& hand : DealingSystem::instance->Hands) {
        EXPECT_EQ(hand->GetCodes(), Some(cards)) << "hand " << hand->HandIndex << " should be " << cards;
        std::multiset<int> all;
        for (const int code : hand->GetCodes()) all.insert(code);
        for (const Card& card : hand->GetPack()->Cards) all.insert(card.ToEval());
        EXPECT_EQ(all.size(), 52u);
        EXPECT_EQ(std::set(all.begin(), all.end()).size(), 52u);
    }
}

TEST(Jandrove, FlipsTheCardThatMakesTheBestHand) {
    struct Case {
        GameFamily family;
        const char *dealt, *played;
    };
    using enum GameFamily;
    PokerTable table{PokerTable::Scene{"Jandrove_3H"}};
    for (const auto& [family, dealt, played] : {
             Case{F0SF1, "Qs Qh 4c 9d 5s", "Qs Qh 4c 9d 4s"},  // the later of two
             Case{F0SF1, "As Ah 4c 9d Kc", "As Ah 4c 9d Ac"},
             Case{F0SF1, "Js Qh 4c 9d 7s", "Js Qh 4c 9d 7s"},  // not for a high pair
             Case{F0SF1, "2h 7h 8h Jh Kh", "2h 7h 8h Jh Kh"},  // nor for the same result
             Case{F9SF2, "9s 9h Kc 6d 3s", "9s 9h Kc 6d 2s"},  // to a wild card
             // Not to a full house or a straight that pays what four or three of a kind do.
             Case{F9SF2, "Qs Kc Kd Kh Ks", "Qs Kc Kd Kh Ks"},
             Case{F10SF1, "4s 6c 2h 7c 7d", "4s 6c 2h 7c 7d"},
         }) {
        table.Choose(family);
        table.BetFully();
        table.Deal(dealt);
        ExpectOnEveryHand(played);
        EXPECT_EQ(JandroveBonusFeature::instance->FlipFeatureActive(), std::string_view(dealt) != played);
        table.Draw();
    }
    table.Bet(5);
    table.Deal("9s 9h Kc 6d 3s");
    ExpectOnEveryHand("9s 9h Kc 6d 3s");
}

TEST(Jandrove, AFlipIsTakenBackWithItsHoldAndTheDrawWaitsForIt) {
    PokerTable table{PokerTable::Scene{"Jandrove_5H"}};
    JandroveBonusFeature& feature = *JandroveBonusFeature::instance;
    table.BetFully();
    table.Deal("Qs Qh 4c 9d 5s");
    for (int hand = 0; hand < 5; ++hand)
        EXPECT_EQ(table.HandAt(hand).GetPack()->Cards.back(), table.CardOf("5s"));
    table.Hold({0, 1, 2, 3, 4});
    feature.Unflip();
    ExpectOnEveryHand("Qs Qh 4c 9d 4s");  // it was still folding
    table.driver.Wait(2);
    feature.Unflip();
    ExpectOnEveryHand("Qs Qh 4c 9d 5s");
    table.driver.Wait(2);
    feature.Flip();
    table.PressDraw();
    table.driver.Wait(0.3f);
    EXPECT_EQ(PokerTable::Manager::GetState(), GameStateType::Custom);
    EXPECT_EQ(table.Leave(), 5 * 10);
    ExpectOnEveryHand("Qs Qh 4c 9d 4s");
}

TEST(Jandrove, AFlippedRoyalFlushIsPaidOnceWithoutADraw) {
    PokerTable table{PokerTable::Scene{"Jandrove_3H"}};
    table.BetFully();
    table.PressDeal("9s Js Qs Ks As");
    table.Await(GameStateType::CollectWinnings);
    table.Await(GameStateType::WaitingForDeal);
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 3 * 4000);
    ExpectOnEveryHand("Ts Js Qs Ks As");
}

TEST(Jandrove, AnOverrideNamesItsCardByRisingCodeAndAnInvalidOneIsPassedOver) {
    SmallApp app({});
    EXPECT_EQ(GetHandID(Some("Ts Js Qs Ks As")), 2'598'167);
    const auto find = [](const char* entry) {
        return JandroveOverrides::Find({{"443204", nlohmann::json::parse(entry)}}, Some("Ks 2c 7h 7d As"));
    };
    EXPECT_EQ(find(R"({"flipFound": true, "index": 1.7, "delta": 1})")->AppliedTo(Some("Ks 2c 7h 7d As")),
              Some("Ks 2c 7h 7d 2s"));
    EXPECT_FALSE(find(R"({"flipFound": false})")->flipFound);
    for (const char* invalid :
         {R"({"flipFound": true, "index": 5, "delta": 1})", R"({"flipFound": true, "index": 2, "delta": 2})",
          R"({"flipFound": true, "index": 1, "delta": -1})",  // a second king of spades
          R"({"flipFound": true})", "7"})
        EXPECT_FALSE(find(invalid)) << invalid;
}

void Trigger(PokerTable& table, std::string_view four) {
    table.BetFully();
    Instance<WintrebePickScreen>()->WintrebePicked.Force(true);
    table.PressDeal(four);
}

TEST(Wintrebe, TheMapNamesTheFifthCardThatIsWorthMost) {
    EXPECT_EQ(LexicographicRank(Some<4>("As Ac Ah Ad")), 185'795);
    PokerTable table{PokerTable::Scene{"Wintrebe_3H"}};
    table.Choose(GameFamily::F9SF2);
    const WintrebeCustomPaytable& paytable = *WintrebeCustomPaytable::Active();
    const HoldWorth worth(paytable.GetValues(), paytable.GetGameType());
    for (int deal = 0; deal < 300; ++deal) {
        auto cards = paytable.GetDealCardsWithPicked({});
        const double mapped = worth.Best(cards).worth;
        for (cards[4] = 0; cards[4] < cardsInPack; ++cards[4]) {
            if (std::ranges::count(cards, cards[4]) > 1) continue;
            ASSERT_LE(worth.Best(cards).worth, mapped + 1e-9);
        }
    }
    EXPECT_EQ(paytable.map->size(), 270'725u);

    // No entry, no card, and a card that is among the four.
    for (const std::string& broken : {std::string(), std::string(270'725, 60), std::string(270'725, 12)}) {
        paytable.map = broken;
        EXPECT_EQ(paytable.FifthCardFor(Some<4>("Ts Js Qs As")), CodesOf("Ks")[0]);
    }
}

TEST(Wintrebe, FortyEightStepsBringTheFirstCardBackOnEveryHand) {
    PokerTable table{PokerTable::Scene{"Wintrebe_10H"}};
    Trigger(table, "9s 9h 9c 8s");
    table.Await(GameStateType::WaitingForDraw);
    ExpectOnEveryHand("9s 9h 9c 8s 9d");
    table.Hold({0, 1, 2, 3, 4});
    // The steps pass over two cards in a row, the 8 and the 9 of spades.
    std::set<int> seen;
    for (int step = 0; step < 48; ++step) {
        WintrebeBonusBehaviour::instance->SetWintrebe(1);
        seen.insert(table.HandAt(9).GetCodes()[4]);
    }
    EXPECT_EQ(seen.size(), 48u);
    ExpectOnEveryHand("9s 9h 9c 8s 9d");
    WintrebeBonusBehaviour::instance->SetWintrebe(-1);
    ExpectOnEveryHand("9s 9h 9c 8s 8d");
    WintrebeBonusBehaviour::instance->SetWintrebe(1);
    table.Draw();
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 10 * 250);
    EXPECT_FALSE(WintrebeBonusBehaviour::instance->BonusActive());
}

TEST(Wintrebe, TheCardsThatWereSteppedOverCanBeDrawn) {
    PokerTable table{PokerTable::Scene{"Wintrebe_10H"}};
    Trigger(table, "9s 9h 9c 2s");
    table.Await(GameStateType::WaitingForDraw);
    std::set<int> passed;
    for (int step = 0; step < 20; ++step) {
        passed.insert(table.HandAt(0).GetCodes()[4]);
        WintrebeBonusBehaviour::instance->SetWintrebe(1);
    }
    EXPECT_TRUE(std::ranges::any_of(DealingSystem::instance->Hands, [&](const auto& hand) {
        return passed.contains(hand->GetPack()->Cards.front().ToEval());
    }));
}

TEST(Wintrebe, OnlyTheFullBetTriggersAndEarnsTheTopAwards) {
    PokerTable table{PokerTable::Scene{"Wintrebe_3H"}};
    table.Bet(5);
    Instance<WintrebePickScreen>()->WintrebePicked.Force(true);
    table.Deal("9s 9h 9c 9d");
    EXPECT_FALSE(Instance<WintrebeDealingSystem>()->IsTriggered());
    table.Hold({0, 1, 2, 3});
    EXPECT_EQ(table.Leave(), 3 * 125);
}

TEST(Wintrebe, AtTheInstantSpeedTheChosenCardsComeWithoutRevealOrChoice) {
    PokerTable table{PokerTable::Scene{"Wintrebe_3H"}};
    for (int press = 0; press < 2; ++press) table.driver.Tap("PlayBar/Speed");
    Trigger(table, "9s 9h 9c 2s");
    table.driver.Wait(0.2);
    EXPECT_EQ(PokerTable::Manager::GetState(), GameStateType::WaitingForDraw);
    WintrebeBonusBehaviour::instance->SetWintrebe(1);
    ExpectOnEveryHand("9s 9h 9c 2s 9d");
}

TEST(Wintrebe, OpenedByItselfItTriggersOnEverySecondDeal) {
    PokerTable table{PokerTable::Scene{"Wintrebe_3H"}};
    const auto countOfSixty = [&] {
        int triggered = 0;
        for (int deal = 0; deal < 60; ++deal) {
            table.BetFully();
            table.PressDeal();
            table.Leave();
            triggered += Instance<WintrebeDealingSystem>()->IsTriggered();
        }
        return triggered;
    };
    engine::TheRandom().Seed(1);
    EXPECT_LT(countOfSixty(), 20);
    PracticeGame::JoinLoneGame();
    EXPECT_NEAR(countOfSixty(), 30, 9);
}

TEST(Wintrebe, InTripleDoubleBonusFourAcesGetTheirKickerAndNoDraw) {
    PokerTable table{PokerTable::Scene{"Wintrebe_3H"}};
    table.Choose(GameFamily::F7SF1);
    Trigger(table, "As Ah Ac Ad");
    table.Await(GameStateType::CollectWinnings);
    EXPECT_FALSE(WintrebeBonusBehaviour::instance->BonusActive());
    EXPECT_EQ(table.Leave(), 3 * 4000);
}

}  // namespace
}  // namespace casino::poker
