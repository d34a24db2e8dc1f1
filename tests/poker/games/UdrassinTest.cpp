#include <gtest/gtest.h>

#include "foundation/Instance.h"
#include "poker/framework/PokerTable.h"
#include "poker/games/multipliers/udrassin/UdrassinGameStateController.h"

namespace casino::poker {
namespace {

class Udrassin : public testing::Test {
protected:
    using Manager = PokerTable::Manager;
    static constexpr int onDeal = 1, onDraw = 2;

    Udrassin() { GaffChecker::allowsAlways = true; }
    ~Udrassin() override { GaffChecker::allowsAlways = false; }

    static void ForceRoll(int when, std::array<int, 2> values) {
        const auto& game = *Instance<UdrassinGameStateController>();
        game.forcedRoll->Force(when);
        for (size_t die = 0; die < values.size(); ++die)
            if (values[die] > 1) game.forcedDice[die]->Force(values[die]);
    }
    static int Die(const char* name) { return engine::Driver::Get<UdrassinDice>(name).ShownValue(); }

    PokerTable table{PokerTable::Scene{"Udrassin_3H"}};
};

TEST_F(Udrassin, TheDiceEndOnTheFacesThatArePaid) {
    PokerTable::BetFully();
    for (const auto& [when, first, second] : {std::array{onDeal, 1, 2}, {onDraw, 3, 4}, {onDeal, 5, 6}}) {
        ForceRoll(when, {first, second});
        table.Deal("2h 5h 7h 9h Jh");
        EXPECT_EQ(PokerTable::IsShown("Die1"), when == onDeal);
        PokerTable::Hold({0, 1, 2, 3, 4});
        table.Draw();
        EXPECT_EQ(Die("Die1"), first);
        EXPECT_EQ(Die("Die2"), second);
        EXPECT_EQ(Manager::Ledger().Won(),
                  3 * PokerTable::HandAt(0).PayFor(HandResultType::Flush) * (first + second));
    }
}

TEST_F(Udrassin, ADealtRoyalFlushRollsTheDiceOfItsDrawAtEverySpeed) {
    PokerTable::BetFully();
    for (int speed = 0; speed < 4; ++speed) {
        speed < 3 ? Manager::SetGameSpeed(speed) : Manager::SetGameSpeed(1, 0);
        const int before = Manager::GetCash();
        ForceRoll(onDraw, {2, 3});
        PokerTable::PressDeal("Th Jh Qh Kh Ah");
        table.driver.Wait(0.1);
        table.Await(GameStateType::WaitingForDeal);
        EXPECT_EQ(Manager::GetCash() - before, 5 * 12'000 - 30) << speed;
    }
}

TEST_F(Udrassin, OnlyTheStepAboveTheMaximumBringsInAllHandsAndTheDice) {
    EXPECT_EQ(table.TotalsAfter(BetButton::BetOne, 11), (std::vector{2, 3, 4, 5, 30, 3, 6, 9, 12, 15, 30}));
    EXPECT_EQ(table.TotalsAfter(BetButton::SelectHands, 1), std::vector{1});

    ForceRoll(onDeal, {6, 6});
    table.Deal();
    EXPECT_FALSE(PokerTable::IsShown("Die1"));
}

}  // namespace
}  // namespace casino::poker
