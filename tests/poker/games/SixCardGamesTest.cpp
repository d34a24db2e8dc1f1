// Norvell and Selvane, which read six cards: Norvell draws one more, Selvane splits one.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/ui/Label.h"
#include "foundation/Instance.h"
#include "poker/framework/PokerTable.h"
#include "poker/games/morecards/norvell/NRVDealingSystem.h"
#include "poker/games/morecards/norvell/NRVHand.h"
#include "poker/games/morecards/selvane/SelvaneDealingSystem.h"
#include "poker/games/morecards/selvane/SelvaneHand.h"

namespace casino::poker {
namespace {

class SixCardGame : public testing::Test {
protected:
    using enum HandResultType;

    struct Case {
        const char* cards;  // the extra one last
        HandResultType result;
        int leftOut;
    };

    explicit SixCardGame(const char* scene) : table(PokerTable::Scene{scene}) { table.BetFully(); }

    static SixCardHand& HandAt(int index) { return PokerTable::HandAt(index).Need<SixCardHand>(); }
    static Card CardOf(std::string_view text) { return PokerTable::CardOf(text); }
    static int Paid() { return PokerTable::Manager::Ledger().Credited(); }
    static std::string TextOf(const std::string& path) {
        return engine::Driver::Get<engine::Label>(path).Text();
    }

    // L for lit, d for dimmed and a dot for neither, the extra card last.
    static std::string LightsOf(int hand) {
        const auto& view = HandAt(hand).Need<SixCardHandView>();
        std::string lights;
        for (int slot = 0; slot <= cardsInHand; ++slot)
            lights += ".Ld"[static_cast<int>(
                (slot < cardsInHand ? view.GetCardSprite(slot) : view.GetExtraSprite()).GetLight())];
        return lights;
    }

    static void ExpectReadings(GameFamily family, std::initializer_list<Case> cases) {
        PokerTable::Choose(family);
        for (const Case& expected : cases) {
            const Codes codes = CodesOf(expected.cards);
            const Reading reading = HandAt(0).FindReading(SixCardHand::SixCodes(codes));
            EXPECT_EQ(reading.result, expected.result) << expected.cards;
            EXPECT_EQ(reading.leftOut, expected.leftOut) << expected.cards;
        }
    }

    PokerTable table;
};

class Norvell : public SixCardGame {
protected:
    Norvell() : SixCardGame("Norvell_3H") {}
    static void ForceSixth(std::string_view card) {
        Instance<NRVDealingSystem>()->gaffCardSix.Force(CardOf(card));
    }
};

TEST_F(Norvell, PaysTheBestReadingAndThePureHandWinsATie) {
    ExpectReadings(GameFamily::F0SF0, {{"2s 4h 7c 9d Js Kh", Nothing, 5},
                                       {"Js Jh 4c 4d 9h 9s", SixCards_ThreePairs, Reading::none},
                                       {"Js Jh 4c 8d 9h 2s", JacksOrBetter, 5},
                                       {"Js 2h 4c 8d 9h Jc", JacksOrBetter, 4},
                                       {"2h 4h Kc 8h 9h Jh", Flush, 2},
                                       {"5h 6h 7h 8h 9h Kh", StraightFlush, 5}});
    ExpectReadings(GameFamily::F9SF2, {{"2s 2h 2c 2d 9h 9s", SixCards_FourW_wPair, Reading::none},
                                       {"2s 9h Th Jh Qh Ah", SixCards_RoyalFlush_Wild, Reading::none}});
}

TEST_F(Norvell, EachHandGetsItsOwnSixthCardOnlyWithTheBonus) {
    table.Deal("Kh 9h Kc 4h 2h");
    table.Hold({0, 1, 2, 3, 4});
    table.Stack(0, "Jh");
    table.Stack(1, "Ks");
    table.Stack(2, "3s");
    table.Draw();
    EXPECT_EQ(Paid(), 30 + 15 + 5);
    EXPECT_EQ(LightsOf(0), "LLdLLL");
    EXPECT_EQ(LightsOf(1), "LdLddL");
    EXPECT_TRUE(table.IsShown("Hand0/WinBorder"));
    EXPECT_FALSE(table.IsShown("Hand2/WinBorder"));
    EXPECT_EQ(TextOf("SixCardGuides/SixCards_Flush/Pay"), "125");

    table.Bet(5);
    table.Deal();
    table.Draw();
    EXPECT_FALSE(HandAt(0).GetExtraCard());
    EXPECT_EQ(TextOf("SixCardGuides/SixCards_Flush/Pay"), "Bet Up");
}

TEST_F(Norvell, ADealtRoyalGoesOnToItsSixthCardAlsoJammedOrLeft) {
    for (const int speed : {0, 1, 2}) {
        PokerTable::Manager::SetGameSpeed(speed);
        ForceSixth("9s");
        table.PressDeal("Ts Js Qs Ks As");
        table.Await(GameStateType::Drawing);
        EXPECT_EQ(Paid(), 0);
        table.Stack(1, "2d");
        table.Stack(2, "2s");
        table.driver.Frame();
        if (speed == 2) {
            table.Leave();
        } else {
            table.PressDraw();
            EXPECT_TRUE(DealingSystem::instance->IsDrawJammed());
            table.Await(GameStateType::WaitingForDeal);
        }
        EXPECT_EQ(Paid(), 20000 + 2 * 4000);
        EXPECT_TRUE(DealingSystem::instance->GetRoyalFlushesDealt()) << "it has its fanfare";
    }
}

TEST_F(Norvell, APlayerWhoLeavesHoldsForSixCards) {
    table.Deal("Kd 9h 7h 4h 2c");
    for (const int hand : {0, 1, 2}) table.Stack(hand, "Jh 3c Qh");
    EXPECT_EQ(table.Leave(), 3 * 30);
}

TEST_F(Norvell, AForcedSixthCardLeavesThePackOnlyForADealWithTheBonus) {
    for (const size_t packSize : {51, 52}) {
        ForceSixth("9s");
        table.PressDeal();
        EXPECT_EQ(HandAt(0).GetPack()->Cards.size(), packSize);
        table.Await(GameStateType::WaitingForDraw);
        table.Draw();
        table.Bet(5);
    }
}

TEST_F(Norvell, BetOneClimbsToTheBonusWithoutDealingAndBeginsAnew) {
    EXPECT_THAT(table.TotalsAfter(BetButton::BetOne, 9), testing::ElementsAre(1, 2, 3, 6, 9, 12, 15, 30, 1));
}

class Selvane : public SixCardGame {
protected:
    Selvane() : SixCardGame("Selvane_3H") {}
    static SelvaneDealingSystem& Dealer() { return *Instance<SelvaneDealingSystem>(); }
};

TEST_F(Selvane, AnAttachedCardKeepsTheSuitAndGoesRoundTheCorner) {
    EXPECT_EQ(AttachedCardFor(CardOf("Kh"), -1), CardOf("Qh"));
    EXPECT_EQ(AttachedCardFor(CardOf("Kh"), 0), CardOf("Kh"));
    EXPECT_EQ(AttachedCardFor(CardOf("Kh"), 1), CardOf("Ah"));
    EXPECT_EQ(AttachedCardFor(CardOf("Ac"), -1), CardOf("Kc"));
}

TEST_F(Selvane, TheBonusCategoryFollowsTheTableAndTheLowerResultWinsATie) {
    ExpectReadings(GameFamily::F0SF0, {{"Ks Kh Kc Kd 3h Kh", FiveK, 4}});
    ExpectReadings(GameFamily::F4SF1, {{"Js Jh 4c 8d 9h 9h", TwoPair, 3}, {"As Ah Ac Ad 3h Ah", FiveK, 4}});
    ExpectReadings(GameFamily::F9SF2, {{"2s 2h 9c 2c 2d 2d", FiveDeuces, 2}});
    EXPECT_EQ(TextOf("Guides/FiveDeuces/Pay"), "4000");
    table.Bet(5);
    EXPECT_EQ(TextOf("Guides/FiveDeuces/Pay"), "At Max Bet Only");
}

TEST_F(Selvane, ADealtSplitStaysOnEveryHandOnlyWhileItsCarrierIsHeld) {
    for (const int speed : {2, 1, 0}) {
        PokerTable::Manager::SetGameSpeed(speed);
        Dealer().forcedSplit.Force({1, 0});
        table.Deal("Ks Kh Kc Kd 3h");
        EXPECT_EQ(LightsOf(0), "LLLL.L");
        table.Hold({0, 1, 2, 3, 4});
        table.Draw();
        EXPECT_EQ(Paid(), 3 * 2000);
        EXPECT_EQ(LightsOf(2), "LLLLdL");
    }

    Dealer().forcedSplit.Force({4, 0});
    table.Deal("Ks Kh Kc Kd 3h");
    table.Hold({0, 1, 2, 3});
    table.Draw();
    EXPECT_EQ(Paid(), 3 * 125);
    for (const int hand : {0, 1, 2}) EXPECT_FALSE(HandAt(hand).GetExtraCard());
}

TEST_F(Selvane, APlayerWhoLeavesKeepsACardThatIsAPairByItself) {
    Dealer().forcedSplit.Force({2, 0});
    table.Deal("Ks Qs 4h 9d 2c");
    for (const int hand : {0, 1, 2}) table.Stack(hand, "4c 4d 7s 8s");
    EXPECT_EQ(table.Leave(), 3 * 125);
}

TEST_F(Selvane, ARoyalMadeWithTheAttachedCardIsPaidOnTheDealAndShownOnEveryHand) {
    Dealer().forcedSplit.Force({3, 1});
    table.PressDeal("Ts Js Qs Ks 4d");
    table.Await(GameStateType::Dealing);
    table.Await(GameStateType::WaitingForDeal);
    EXPECT_EQ(Paid(), 3 * 4000);
    for (const int hand : {0, 1, 2}) EXPECT_EQ(LightsOf(hand), "LLLLdL");
    EXPECT_TRUE(table.IsShown("Hand2/ExtraCard"));
}

TEST_F(Selvane, WithoutADealtSplitEveryHandButTheFirstSplitsItsHiddenCardInThatGameAlone) {
    for (table.Deal(); Dealer().GetSplitOnDeal(); table.Deal()) table.Draw();
    EXPECT_FALSE(HandAt(0).Need<SelvaneHand>().target);
    for (const int index : {1, 2}) {
        const Card target = HandAt(index).Need<SelvaneHand>().target.value();
        Pack& pack = *HandAt(index).GetPack();
        pack.RemoveCard(target);
        pack.Cards.insert(pack.Cards.begin() + (index == 1 ? 4 : 5), target);
    }
    table.Draw();
    EXPECT_TRUE(HandAt(1).GetExtraCard());
    EXPECT_EQ(HandAt(1).Need<SelvaneHand>().GetCarrierSlot(), 4);
    EXPECT_FALSE(HandAt(2).GetExtraCard());

    HandAt(2).Need<SelvaneHand>().target = CardOf("9s");
    table.Bet(5);
    table.Deal("3h 4c 7d Ks Jh");
    EXPECT_FALSE(HandAt(1).Need<SelvaneHand>().target);
    table.Stack(2, "9s");
    table.Draw();
    EXPECT_FALSE(HandAt(2).GetExtraCard()) << "without the bonus, the last game's card no longer splits";
}

}  // namespace
}  // namespace casino::poker
