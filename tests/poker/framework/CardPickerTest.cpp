#include <gtest/gtest.h>

#include "poker/framework/PokerTable.h"

namespace casino::poker {
namespace {

class CardPicker : public testing::Test {
protected:
    void Pick(std::initializer_list<const char*> cards) {
        Send<Message::OpenPickScreen>();
        for (const char* card : cards) table.driver.Tap(card);
    }
    // Presses DEAL, and returns the first cards.
    std::vector<Card> Dealt(int count) {
        table.driver.Tap("PlayBar/Deal");
        table.Await(GameStateType::WaitingForDraw);
        std::vector<Card> cards;
        for (int slot = 0; slot < count; ++slot) cards.push_back(*PokerTable::HandAt(0).GetCard(slot));
        return cards;
    }
    static int Armed() { return PickScreenInterfaceBehaviour::instance->AmountPicked(); }

    PokerTable table{R"(families="F0SF0 F8SF0 F9SF0")"};
};

TEST_F(CardPicker, FivePicksForceOneDeal) {
    Pick({"AceSpades", "TwoClubs", "KingDiamonds", "TenHearts"});
    engine::Driver::Expect("AceSpades", engine::Is::Dead);
    table.driver.Tap("SevenClubs");
    engine::Driver::Expect("PickDialog", engine::Is::Gone);
    EXPECT_EQ(Dealt(5), PokerTable::CardsOf("As 2c Kd Th 7c"));
    table.Draw();
    EXPECT_EQ(Armed(), 0);
}

TEST_F(CardPicker, ReturningArmsThePicksSoFarAndNoneDisarms) {
    Pick({"AceSpades", "PickDialog/CloseButton"});
    EXPECT_EQ(Armed(), 1);
    Pick({"PickDialog/CloseButton"});
    EXPECT_EQ(Armed(), 0);
    Pick({"AceSpades", "FourClubs", "ClearButton", "NineHearts", "AceSpades", "PickDialog/CloseButton"});
    EXPECT_EQ(Armed(), 2);
    EXPECT_EQ(Dealt(2), PokerTable::CardsOf("9h As"));
}

TEST_F(CardPicker, ASwipePicksUntilTheHandIsFull) {
    Pick({});
    table.driver.Drag("ThreeHearts", {500, 0});
    EXPECT_EQ(Dealt(5), PokerTable::CardsOf("3h 4h 5h 6h 7h"));
}

TEST_F(CardPicker, FollowsTheGameType) {
    Pick({});
    engine::Driver::Expect("Joker", engine::Is::Gone);
    table.driver.Tap("PickDialog/CloseButton");

    table.Choose(GameType::JokerPoker);
    Pick({"Joker", "PickDialog/CloseButton"});
    EXPECT_EQ(Dealt(1), PokerTable::CardsOf("*"));
    EXPECT_EQ(std::ranges::count(PokerTable::HandAt(0).GetPack()->Cards, Card(JOKER)), 0)
        << "the dealt joker is the pack's own";
    table.Draw();

    Pick({"Joker", "PickDialog/CloseButton"});
    table.Choose(GameType::Deuces);
    EXPECT_EQ(Armed(), 0);
    EXPECT_EQ(engine::Driver::Get<engine::Picture>("TwoHearts").Name(), "cards/mini/TwoWildHearts");
    table.Choose(GameType::Jacks);
    EXPECT_EQ(engine::Driver::Get<engine::Picture>("TwoHearts").Name(), "cards/mini/TwoHearts");
}

TEST_F(CardPicker, GivesUpItsJokerWhenTheTypeChangesWhileItIsOpen) {
    table.Choose(GameType::JokerPoker);
    Pick({"Joker"});
    table.Choose(GameType::Jacks);
    engine::Driver::Expect("Joker", engine::Is::Gone);
    table.driver.Tap("PickDialog/CloseButton");
    EXPECT_EQ(Armed(), 0);
}

}  // namespace
}  // namespace casino::poker
