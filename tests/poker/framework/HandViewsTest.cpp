#include <gtest/gtest.h>

#include "engine/draw/Window.h"
#include "engine/ui/Input.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/views/CardSpriteAtlasBinding.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"
#include "poker/framework/views/WinningCards.h"

namespace casino::poker {
namespace {

using engine::Driver;
using engine::Is;

// One letter per card: B for the back; a face is L when lit, D when dimmed, else F.
std::string LookOf(int hand) {
    std::string look;
    for (int slot = 0; slot < cardsInHand; ++slot) {
        const CardPicture& card = PokerTable::HandAt(hand).GetInterface().GetCardSprite(slot);
        look += card.IsFaceUp() ? "FLD"[static_cast<int>(card.GetLight())] : 'B';
    }
    return look;
}

std::string HeldSlots() {
    std::string held;
    for (int slot = 0; slot < cardsInHand; ++slot) {
        const bool isHeld = PokerTable::HandAt(0).GetCard(slot)->IsHeld();
        EXPECT_EQ(Driver::Find(fmt::format("Held{}", slot + 1)).IsActive(), isHeld);
        if (isHeld) held += std::to_string(slot);
    }
    return held;
}

engine::Vec2 MiddleOfCard(int slot) { return Driver::Find(fmt::format("Card{}", slot + 1)).WorldPosition(); }

TEST(HandViews, FollowARound) {
    PokerTable table;
    table.Bet(5);
    EXPECT_EQ(LookOf(0), "BBBBB");
    Driver::Expect("Card1", Is::Dead);

    table.Deal("Js 4c Jh 8d 9h");
    EXPECT_EQ(LookOf(0), "LFLFF");
    EXPECT_EQ(LookOf(1), "BBBBB");
    EXPECT_EQ(Driver::Text("Hand0/Result"), "Jacks or Better 5");

    table.driver.Tap("Card1");
    table.driver.Tap("Card2");
    table.driver.Tap("Card2");
    EXPECT_EQ(HeldSlots(), "0");
    EXPECT_EQ(LookOf(0), "FFFFF");
    EXPECT_EQ(LookOf(2), "FBBBB");
    Driver::Expect("Hand0/Result", Is::Gone);

    table.Stack(0, "2c 5d 7h Ks");
    table.Stack(1, "Jd 3s Jc 6h");
    table.PressDraw();
    table.Await(GameStateType::Drawing);
    table.driver.Frame();
    Driver::Expect("Card2", Is::Dead);  // or else one could hold by what the first cards are
    table.Await(GameStateType::WaitingForDeal);
    EXPECT_EQ(LookOf(0), "DDDDD");
    EXPECT_EQ(LookOf(1), "LLDLD");
    Driver::Expect("Hand0/Result", Is::Gone);
    EXPECT_EQ(Driver::Text("Hand1/Result"), "3 of a Kind 15");
    Driver::Expect("Card1", Is::Dead);

    // A new bet clears the table, held marks included.
    table.driver.Tap("BetOne");
    EXPECT_EQ(LookOf(0), "BBBBB");
    Driver::Expect("Held1", Is::Gone);
    Driver::Expect("Hand1/Result", Is::Gone);
}

TEST(HandViews, ASwipeHoldsEachCardThatItCrossesOnce) {
    PokerTable table;
    table.Deal();
    table.driver.Frame();
    engine::Input& input = engine::TheInput();

    // There and halfway back, each in one step.
    input.Press(MiddleOfCard(1));
    input.Move(MiddleOfCard(3));
    input.Release(MiddleOfCard(2));
    table.driver.Frame();
    EXPECT_EQ(HeldSlots(), "123");

    // A cancelled touch presses nothing, and does not cost the next one.
    input.Press(MiddleOfCard(4));
    input.Cancel();
    input.Press(MiddleOfCard(0));
    input.Move(MiddleOfCard(1));
    input.Cancel();
    table.driver.Frame();
    EXPECT_EQ(HeldSlots(), "023");
    table.driver.Tap("Card1");
    table.driver.DragFrom(MiddleOfCard(1), {20, 0});
    EXPECT_EQ(HeldSlots(), "123");

    // Many begin it beside the cards, and some go round the first ones, across another hand.
    const engine::Vec2 last = MiddleOfCard(4);
    input.Press(MiddleOfCard(0) - engine::Vec2{100, 0});
    input.Move({last.x, Driver::Find("Hand1").WorldPosition().y});
    input.Release(last);
    table.driver.Frame();
    EXPECT_EQ(HeldSlots(), "1234");

    // Or it begins on another hand.
    input.Press({MiddleOfCard(0).x, Driver::Find("Hand1").WorldPosition().y});
    input.Release(MiddleOfCard(0));
    table.driver.Frame();
    EXPECT_EQ(HeldSlots(), "01234");
}

TEST(HandViews, ADoubleTapHoldsACardAndSpaceLeavesItUntilTheArrowsHaveMovedOn) {
    PokerTable table;
    table.Deal();
    table.driver.DoubleTap("Card2");
    const auto heldAfter = [&](std::initializer_list<const char*> keys) {
        for (const char* key : keys) table.driver.Key(key);
        return HeldSlots();
    };
    EXPECT_EQ(heldAfter({"Space"}), "1");
    EXPECT_EQ(heldAfter({"Return"}), "1");
    EXPECT_EQ(heldAfter({"Right", "Space"}), "12");
    EXPECT_EQ(heldAfter({"Left", "Space"}), "2");
}

TEST(HandViews, CardsComeBackAfterAPauseWithinAPause) {
    PokerTable table;
    table.Deal();
    PokerTable::Manager::Pause();
    Send<Message::PauseMainScreen>();
    table.driver.TapAt(MiddleOfCard(0));
    table.driver.DragFrom(MiddleOfCard(1), {200, 0});
    EXPECT_EQ(HeldSlots(), "");

    PokerTable::Manager::Unpause();
    table.driver.Tap("Card5");
    EXPECT_EQ(HeldSlots(), "4");
}

TEST(HandViews, TheHighestBetsAreGold) {
    PokerTable table;
    poker::Bet bet = BettingSystem::instance->Ladder().BetMax();
    bet.hands = {{.coins = 3}, {.coins = 3}, {.coins = 2}};
    BettingSystem::instance->SetBet(bet);
    EXPECT_EQ(Driver::Get<engine::Picture>("Hand1/BetIndicator").Name(), "poker/bet-gold");
    EXPECT_EQ(Driver::Get<engine::Picture>("Hand2/BetIndicator").Name(), "poker/bet-silver");
    Driver::Expect("Hand2/BetIndicator", "2");

    table.Bet(3);
    EXPECT_EQ(Driver::Get<engine::Picture>("Hand2/BetIndicator").Name(), "poker/bet-gold");
}

TEST(HandViews, HandsWithoutABetLieInTheShade) {
    PokerTable table;
    table.Bet(5);
    BettingSystem::instance->SetBet({.hands = {{.coins = 1}, {}, {}}});
    for (int hand = 0; hand < 3; ++hand)
        EXPECT_EQ(table.HandAt(hand).GetInterface().GetCardSprite(0).IsInShade(), hand > 0) << hand;
}

TEST(HandViews, SpellOutAMultipliedWinOnTheDrawAndOnADealtRoyal) {
    PokerTable table(
        R"(families="F0SF0")",
        R"(<change path="Hand1"><StandardSplitHandInterfaceBehaviour winText="WinFirst"/></change>
           <change path="Hand2"><StandardSplitHandInterfaceBehaviour winText="Product"/></change>)");
    BettingSystem::instance->bPermitPerHandMultipliers = true;
    table.Bet(2);
    DealingSystem::instance->SetHandMultiplier(3);
    table.PlayPat("2s 5s 7s 9s Js");
    Driver::Expect("Hand1/ResultWin", "12 x 3 = 36");
    Driver::Expect("Hand2/ResultWin", "36");

    table.PressDeal("Ts Js Qs Ks As");
    table.Await(GameStateType::CollectWinnings);
    Driver::Expect("Hand1/ResultWin", "500 x 3 = 1500");
    Driver::Expect("Hand2/ResultWin", "1500");
}

TEST(HandViews, AJokerGameDoesNotSpeakOfDeuces) {
    PokerTable table(R"(families="F8SF0")");
    table.Deal("Ts Js * Ks As");
    Driver::Expect("Hand0/ResultName", "Royal Flush");
    EXPECT_EQ(LookOf(0), "LLLLL");
}

TEST(HandViews, TinyHandsShowOnlyTheirGround) {
    PokerTable table(R"(families="F0SF0" hands="25" view="StandardNoSplitHandInterfaceBehaviour" bets="hand"
                        model="BasicBetHandBettingSystem" panel="BasicBetHandBettingSystemInterfaceBehaviour")");
    table.Deal("Js 4c 2h 8d 9h");
    table.Hold({0});
    table.Stack(23, "2c 5d 7h Ks");
    table.Stack(24, "Jd 3s Jc 6h");
    table.Draw();
    Driver::Expect("Hand23/ResultSprite", Is::Gone);
    Driver::Expect("Hand24/ResultSprite", Is::Shown);
    table.Deal();
    Driver::Expect("Hand24/ResultSprite", Is::Gone);
}

TEST(PersistentWinText, ShowsTheWinOfTheLastRoundOnly) {
    PokerTable table(
        R"(families="F0SF0")",
        R"(<change path="Feature"><object name="Last" size="200 30"><Label/><PersistentWinText/></object></change>)");
    const auto keepAll = [&](std::string_view cards) {
        table.Deal(cards);
        Driver::Expect("Last", "WIN");
        table.Hold({0, 1, 2, 3, 4});
        table.Draw();
    };
    keepAll("2s 5s 7s 9s Js");
    Driver::Expect("Last", "WIN: 6");
    keepAll("2s 5d 7s 9s Js");
    Driver::Expect("Last", "WIN: 0");

    table.PressDeal("Ts Js Qs Ks As");
    table.Await(GameStateType::WaitingForDeal);
    Driver::Expect("Last", "WIN: 250");
    table.driver.Tap("BetOne");
    Driver::Expect("Last", "WIN: 0");
}

TEST(FixedWinText, NamesAWinUntilTheNextDeal) {
    PokerTable table(
        R"(families="F0SF0")",
        R"(<change path="Feature"><object name="Last" size="200 30"><Label/><FixedWinText/></object></change>)");
    table.PlayPat("2s 5s 7s 9s Js");
    Driver::Expect("Last", "WIN 6");
    table.Deal();
    Driver::Expect("Last", "WIN");
}

TEST(WinningCards, AreFoundWhereTheAnalyzerHasNoAnswer) {
    using enum HandResultType;
    const struct {
        const char* cards;
        HandResultType result;
        bool areDeucesWild;
        const char* lit;
    } cases[]{
        {"Jd * 4c Ks 7h", KingsOrBetter, false, ".x.x."}, {"As 2d 4c Ah 7h", KingsOrBetter, false, "x..x."},
        {"8s 2d 4c 8h 7h", ThreeEights, true, "xx.x."},   {"9s 9d 2c 9h 9c", FiveK_1Deuce, true, "xxxxx"},
        {"* 5d 9c 9h 3c", ThreeOfAKind, false, "x.xx."},  {"9s 9d 2c 4h 5c", Nothing, false, "....."},
    };
    for (const auto& one : cases) {
        const std::vector<Card> cards = PokerTable::CardsOf(one.cards);
        std::string lit;
        for (const bool isLit : WinningCards(std::span<const Card, 5>(cards), one.areDeucesWild, one.result))
            lit += isLit ? 'x' : '.';
        EXPECT_EQ(lit, one.lit) << one.cards;
    }
}

TEST(CardPicture, NeverJumpsHoweverSoonItIsTurnedAgain) {
    constexpr int framesOfATurn = 12, fullWidth = 120, mostAFrame = 40;
    SmallApp app({{"scenes/Card.xml", R"(<scene>
      <object name="Card" at="100 100" size="120 168"><CardPicture/></object>
    </scene>)"}});
    app.driver.Open("Card");
    app.driver.drawsAll = true;
    CardPicture& picture = Driver::Get<CardPicture>("Card");
    const Card card = PokerTable::CardOf("Js");
    const std::string face = CardFace(card, CardType::Main, false);
    const auto width = [] {
        const std::span row(engine::TheWindow().Pixels().Row(184), 1280);
        return static_cast<int>(std::ssize(row) - std::ranges::count(row, row.front()));
    };
    int last = fullWidth;
    const auto follow = [&](int frames, int mostChange) {
        for (; frames > 0; --frames) {
            app.driver.Frame();
            EXPECT_NEAR(width(), last, mostChange);
            last = width();
        }
    };
    for (int frames = 1; frames <= framesOfATurn; ++frames) {
        picture.SetCard(card, face);
        follow(frames, mostAFrame);
        picture.RemoveCard();
        follow(frames, mostAFrame);
    }
    EXPECT_EQ(last, fullWidth);

    // A card that is laid down hidden.
    picture.SetCard(card, face);
    picture.SetFaceUp(false);
    follow(framesOfATurn, 0);
}

TEST(CardFaces, EveryCardHasBothFaces) {
    SmallApp app;
    for (int code = 0; code <= JOKER; ++code)
        for (const CardType type : {CardType::Main, CardType::Mini})
            for (const bool wild : {false, true}) {
                const std::string face = CardFace(Card(code), type, wild);
                EXPECT_TRUE(engine::TheContent().Exists("pictures/" + face + ".svg")) << face;
            }
}

}  // namespace
}  // namespace casino::poker
