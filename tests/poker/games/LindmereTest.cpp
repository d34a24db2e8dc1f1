// Lindmere: the pays of the eights, the deals that earn the wheel, and its two turns.
#include <gmock/gmock.h>

#include "foundation/DefaultAnswer.h"
#include "poker/framework/PokerTable.h"
#include "poker/games/wheels/lindmere/LindmereRules.h"
#include "poker/games/wheels/lindmere/LindmereWheel.h"

namespace casino::poker {
namespace {

using engine::Driver;

class LindmereTable : public PokerTable {
public:
    LindmereTable() : PokerTable(Scene{"Lindmere_3H"}) { BetFully(); }

    void ForceAward(int index) {
        driver.Tap("PlayBar/Pick");
        driver.Wait(0.5);
        for (int press = 0; press < index; ++press) driver.Tap("ForcedAward");
        driver.Tap("PickDialog/CloseButton");
        driver.Wait(0.5);
    }
    // The whole deal is held, and the round played to its end.
    int PlayOut(std::string_view cards) {
        Deal(cards);
        Hold({0, 1, 2, 3, 4});
        PressDraw();
        driver.Until([] {
            DefaultAnswer::OnGoOn.Raise();
            return Manager::GetState() == GameStateType::WaitingForDeal;
        });
        return Manager::Ledger().Credited();
    }
    static int Segment() { return Driver::Get<LindmereWheel>("Feature/Wheel").SegmentUnderPointer(); }
};

TEST(Lindmere, PaysEightsAndSpinsByTheGameType) {
    struct Case {
        GameType type;
        const char* cards;
        int pay;
        bool spins;
    };
    LindmereTable table;
    for (const auto& [type, cards, pay, spins] : {Case{GameType::Jacks, "8s 8h 8d 3c Kh", 38, true},
                                                  {GameType::Jacks, "8s 8h 8d 3c 3h", 88, true},
                                                  {GameType::Jacks, "8s 8h 3d 3c Kh", 10, false},
                                                  {GameType::DoubleDoubleBonus, "8s 8h 8d 8c Kh", 888, true},
                                                  {GameType::Deuces, "8s 8h 2d 4c Kh", 8, false},
                                                  {GameType::Deuces, "8s 2h 2d 9c Th", 10, false},
                                                  {GameType::Deuces, "8s 8h 8d 2c 2h", 888, true},
                                                  {GameType::Deuces, "8s 2s 2h 2d 2c", 1000, true}}) {
        SCOPED_TRACE(cards);
        table.Choose(type);
        table.BetFully();
        const int paid = table.PlayOut(cards), onWheel = GameStateManagerBehaviour::GetGameSpecificWinnings();
        EXPECT_EQ(paid - onWheel, 3 * pay);
        EXPECT_EQ(onWheel > 0, spins);
        EXPECT_EQ(table.IsShown("FeatureWin/Won"), spins)
            << "it says where WIN comes from, until the next deal";
    }
}

TEST(Lindmere, WithoutTheBonusEightsArePlainAndTheirRowsSayBetUp) {
    LindmereTable table;
    table.Bet(5);
    EXPECT_EQ(table.PlayOut("8s 8h 8d 3c Kh"), 3 * 15);
    const auto labels = Driver::Get<engine::Picture>("BonusRows").Object().GetAll<engine::Label>();
    EXPECT_EQ(std::ranges::count(labels, "BET UP", &engine::Label::Text), 3);
}

TEST(Lindmere, AThrownAwayDealStillTurnsTwiceAndBothPromptsGoOnByThemselves) {
    LindmereTable table;
    table.ForceAward(10);
    table.Deal("7s 7h 7d 3c Kh");
    for (int hand = 0; hand < 3; ++hand) table.Stack(hand, "2s 4h 6d 9c Qh");
    table.PressDraw();
    for (const std::string prompt : {"PressToSpin", "RespinPrompt"}) {
        table.AwaitShown(prompt);
        EXPECT_EQ(table.Segment(), lindmere::WheelRespinSegment);
        for (int second = 0; second < 119; ++second)
            for (int quarter = 0; quarter < 4; ++quarter) table.driver.Frame(0.25);
        EXPECT_TRUE(table.IsShown(prompt));
        table.driver.Wait(1.2);
        EXPECT_FALSE(table.IsShown(prompt));
    }
    table.AwaitShown("Award");
    EXPECT_EQ(Driver::Text("Prize" + std::to_string(table.Segment())), "1888");
    table.Await(GameStateType::WaitingForDeal);
    EXPECT_EQ(GameStateManagerBehaviour::Ledger().Credited(), 1888);
    EXPECT_EQ(Driver::Text("Prize2"), "888");
}

TEST(Lindmere, ADealtRoyalAndItsWheelArePaidOnceAlsoToAPlayerWhoLeaves) {
    LindmereTable table;
    table.ForceAward(3);
    table.PressDeal("Ts Js Qs Ks As");
    table.AwaitShown("PressToSpin");
    EXPECT_EQ(table.Leave(), 3 * 4000 + 388);
}

}  // namespace
}  // namespace casino::poker
