// How a game bends the round: locks between its states, and the hooks of the dealer.
#include <gmock/gmock.h>

#include "engine/core/World.h"
#include "foundation/DefaultAnswer.h"
#include "foundation/Instance.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/pays/PaytableConfig.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"

namespace casino::poker {
namespace {

using engine::Driver;
using engine::Is;
using enum GameStateType;
using Manager = GameStateManagerBehaviour;

class ScriptedController : public GameStateController {
public:
    std::function<bool(GameStateType)> intercept = [](GameStateType) { return false; };
    int freeGamesOwed = 0;

    bool CanChangeGameMode() const override { return freeGamesOwed == 0; }

protected:
    bool InterceptGameState(GameStateType next) override { return intercept(next); }
};
REGISTER_COMPONENT(ScriptedController);

class ScriptedDealer : public DealingSystem {
public:
    std::function<void(const DealCardRequest&)> beforeCard = [](const DealCardRequest&) {};
    std::optional<Card> wantedInDraw;
    bool mayEvaluate = true, mayRollUp = true, goesAcross = false;

    engine::Routine Wait(double seconds) { co_await engine::Seconds(seconds); }

protected:
    void BeforeCard(const DealCardRequest& card) override { beforeCard(card); }
    void OnDrawCard(const DealCardRequest& card) override {
        DealingSystem::OnDrawCard({card.Hand, card.Card, card.bInstant, wantedInDraw});
    }
    bool MayEvaluate(int) const override { return mayEvaluate; }
    bool MayRollUp() const override { return mayRollUp; }
    std::vector<Step> OrderSteps(const std::vector<int>& hands) const override {
        std::vector<Step> ordered = DealingSystem::OrderSteps(hands);
        if (goesAcross) std::ranges::stable_sort(ordered, {}, &Step::card);
        return ordered;
    }
};
REGISTER_COMPONENT(ScriptedDealer);

class BentRound : public testing::Test {
protected:
    BentRound() { table.Bet(1); }

    static int CardsIn(int hand) {
        return static_cast<int>(
            std::ranges::count_if(PokerTable::HandAt(hand).GetCards(), &std::optional<Card>::has_value));
    }

    PokerTable table{R"(families="F0SF0 F9SF0" controller="ScriptedController" dealer="ScriptedDealer")",
                     R"(<change path="Feature">
                          <object name="Holder"><Shade/></object>
                        </change>)"};
    ScriptedController& controller = *Instance<ScriptedController>();
    ScriptedDealer& dealer = *Instance<ScriptedDealer>();
    engine::Component& holder = *Driver::Find("Holder").Components().front();
};

TEST_F(BentRound, WhoLeavesKeepsTheHoldsThatStandAndGetsTheBestWhereThereAreNone) {
    controller.freeGamesOwed = 2;
    table.Deal("Js Jh 4c 8d 9h");
    table.Hold({2});
    DefaultAnswer::OnGoOn.Add(&controller, [&] {
        if (Manager::GetState() != WaitingForDeal) return;
        --controller.freeGamesOwed;
        table.PressDeal("Js Jh 4c 8d 9h");
    });
    std::vector<int> held;
    controller.intercept = [&](GameStateType next) {
        if (next == Drawing) held.push_back(table.HandAt(0).CountHeld());
        return false;
    };
    Manager::Pause();  // as when a notice is open
    table.Leave();
    EXPECT_THAT(held, testing::ElementsAre(1, 2, 2));
}

TEST_F(BentRound, ContinueMayComeLaterOrTwice) {
    controller.intercept = [](GameStateType next) { return next == WaitingForDraw; };
    table.PressDeal();
    table.driver.Wait(3);
    Manager::FinishCustomState();
    Manager::instance->FinishServerConnectionState();
    EXPECT_EQ(Manager::GetState(), Custom) << "the service releases only what waits for it";
    EXPECT_EQ(Manager::GetPendingStateType(), WaitingForDraw);
    controller.Continue();
    controller.Continue();
    EXPECT_EQ(Manager::GetState(), WaitingForDraw);
    table.Draw();
}

TEST_F(BentRound, AContinueInsideTheInterceptDoesNotReleaseTheChangeAfterIt) {
    // A game in which no card is held: it asks for the draw as soon as it can, and then delays that change.
    engine::Subscription drawsAtOnce = On<PublicMessage::GameStateBegins>().Add([](const GameState& state) {
        if (state.GetState() == WaitingForDraw) Manager::SetState(Drawing);
    });
    controller.intercept = [&](GameStateType next) {
        if (next == WaitingForDraw) controller.Continue();
        return next == Drawing;
    };
    table.PressDeal();
    table.driver.Wait(3);
    drawsAtOnce.End();
    EXPECT_EQ(Manager::GetPendingStateType(), Drawing);
    controller.Continue();
    table.Await(WaitingForDeal);
}

TEST_F(BentRound, ALockEndsWithItsComponent) {
    controller.Lock(holder);
    table.PressDeal();
    table.driver.Wait(1);
    EXPECT_EQ(Manager::GetState(), Custom);
    holder.SetEnabled(false);
    table.Await(Dealing);

    holder.SetEnabled(true);
    dealer.Lock(holder);
    table.driver.Wait(1);
    EXPECT_EQ(CardsIn(0), 0);
    holder.Object().Destroy();
    controller.intercept = [](GameStateType) { return true; };
    table.Await(Custom);
    controller.SetEnabled(false);
    table.Await(WaitingForDraw);
}

TEST_F(BentRound, CardsComeAtTheirPaceAndHeldOnesTakeNoTime) {
    std::vector<double> times;
    dealer.beforeCard = [&](const DealCardRequest&) { times.push_back(engine::TheWorld().Now()); };
    Manager::SetGameSpeed(0);
    table.Deal();
    ASSERT_EQ(times.size(), 5);
    for (size_t card = 1; card < 5; ++card) EXPECT_NEAR(times[card] - times[card - 1], 0.31, 0.011);

    table.Hold({0, 1, 2, 3});
    const double start = engine::TheWorld().Now();
    table.PressDraw();
    table.Await(CollectWinnings);
    EXPECT_NEAR(engine::TheWorld().Now() - start, 3 * 0.31, 0.04);
}

TEST_F(BentRound, AHookStopsTheInstantSpeedTooWhichThenGoesOnAtOnce) {
    Manager::SetGameSpeed(1, 0);
    int calls = 0;
    dealer.beforeCard = [&](const DealCardRequest& card) {
        ++calls;
        if (dealer.IsDealing() && card.Card == 3) dealer.LockWhile(dealer, dealer.Wait(1));
    };
    dealer.mayEvaluate = false;
    table.PressDeal();
    table.driver.Wait(0.9);
    EXPECT_EQ(CardsIn(0), 3);
    table.driver.Wait(0.2);
    EXPECT_EQ(CardsIn(0), 5);
    EXPECT_EQ(calls, 5);
    EXPECT_EQ(Manager::GetState(), Dealing);

    dealer.mayEvaluate = true;
    table.driver.Frame();
    table.PressDraw();
    table.driver.Frame();
    EXPECT_EQ(Manager::GetState(), CollectWinnings);
}

TEST_F(BentRound, AGameChoosesTheOrderOfTheSlots) {
    table.Deal();
    std::string order;
    dealer.goesAcross = true;
    dealer.beforeCard = [&](const DealCardRequest& card) {
        order += fmt::format("{}{} ", card.Hand, card.Card);
    };
    table.Draw();
    EXPECT_THAT(order, testing::StartsWith("00 10 20 01 11 21 "));
}

TEST_F(BentRound, TheRollUpWaitsForTheGameAndAJamMeanwhileStillPays) {
    dealer.mayRollUp = false;
    for (const bool jams : {false, true}) {
        table.Deal("Js Jh Jd Jc 9h");
        table.Hold({0, 1, 2, 3, 4});
        const int before = Manager::GetCash();
        table.PressDraw();
        table.driver.Wait(5);
        EXPECT_EQ(Driver::Text("Win/Number"), "");
        if (jams) table.driver.Tap("Jam");
        dealer.mayRollUp = true;
        table.Await(WaitingForDeal);
        table.driver.Wait(5);
        EXPECT_EQ(Manager::GetCash(), before + 75);
        EXPECT_EQ(Driver::Text("Win/Number"), "75");
        dealer.mayRollUp = false;
    }
}

TEST_F(BentRound, AWantedCardIsDrawnOnlyWhereNothingIsHeld) {
    table.Deal("Js Jh Jd 8d 9h");
    table.Hold({0, 1, 2, 3});
    dealer.wantedInDraw = table.CardOf("8c");
    table.Draw();
    EXPECT_EQ(Manager::Ledger().Credited(), 3 * 9);
}

TEST_F(BentRound, HandsArePaidAgainUnderALateMultiplier) {
    BettingSystem::instance->bPermitPerHandMultipliers = true;
    controller.intercept = [&](GameStateType next) {
        if (next == CollectWinnings || next == WaitingForDraw)
            dealer.PayAgain(next == CollectWinnings ? 4 : 2);
        return false;
    };
    table.Deal("Js Jh Jd 8d 9h");
    EXPECT_EQ(Manager::Ledger().Won(), 0) << "a dealt result has won nothing yet";
    table.Hold({0, 1, 2, 3, 4});
    table.Draw();
    EXPECT_EQ(Manager::Ledger().Credited(), 3 * 3 * 4);
    EXPECT_EQ(Driver::Text("Hand2/Result/ResultWin"), "12");
}

TEST_F(BentRound, DrawAndTapsAreLockedApart) {
    table.Deal();
    dealer.drawButtonLocks.TakeWhile(dealer, dealer.Wait(1));
    dealer.tapLocks.TakeWhile(dealer, dealer.Wait(2));
    Send<Message::ReallyDraw>();
    table.driver.Frame();
    EXPECT_EQ(Manager::GetState(), WaitingForDraw);
    EXPECT_FALSE(Driver::Get<engine::Button>("PlayBar/Draw").IsAlive());
    table.driver.Wait(1.1);
    EXPECT_TRUE(Driver::Get<engine::Button>("PlayBar/Draw").IsAlive());
    table.Hold({0});
    EXPECT_EQ(table.HandAt(0).CountHeld(), 0);
    table.driver.Wait(1);
    table.driver.Tap("Hand0/Card1");
    EXPECT_EQ(table.HandAt(0).CountHeld(), 1);
    table.Draw();
}

TEST_F(BentRound, PacksAreChangedForOneDeal) {
    const Card added = table.CardOf("7s"), taken = table.CardOf("Ah");
    table.Deal("7c 7d 7h Ks 2c");
    dealer.AddToPacks(added, 40);
    dealer.TakeFromPacks(taken);
    const std::vector<Card>& pack = table.HandAt(2).GetPack()->Cards;
    EXPECT_EQ(std::ranges::count(pack, added), 41);
    EXPECT_LT(std::ranges::count(std::span(pack).last(40), added), 40) << "they would never be drawn";
    EXPECT_EQ(std::ranges::count(pack, taken), 0);
    table.Draw();

    table.PressDeal();
    for (const auto& hand : dealer.Hands)
        EXPECT_TRUE(std::ranges::is_permutation(hand->GetPack()->Cards, Pack::Standard().Cards));
}

TEST_F(BentRound, AFeatureCountsOnAfterTheRollUpAndItsBigWinIsShown) {
    controller.intercept = [&](GameStateType next) {
        if (next != WaitingForDeal) return false;
        EXPECT_EQ(Driver::Text("Win/Number"), "3");
        Manager::Ledger().AddFeatureWin(2000);
        controller.LockWhile(holder, PlayScreenInterfaceBehaviour::instance->CountOn());
        return false;
    };
    table.Deal("Js Jh 4c 8d 9h");
    table.Hold({0, 1, 2, 3, 4});
    table.PressDraw();
    table.driver.Until([] { return Manager::GetPendingStateType() == WaitingForDeal; }, "the feature");
    table.driver.Wait(1.5);
    EXPECT_EQ(Manager::GetState(), Custom);
    EXPECT_EQ(Driver::Text("BigWin/Amount"), "2,003");
    table.driver.Tap("Jam");
    table.driver.Wait(0.1);
    EXPECT_EQ(Manager::GetState(), WaitingForDeal);
    EXPECT_NE(engine::AimAt(Driver::Find("BetMax")).obstacle, "") << "the plate still covers it";
    EXPECT_EQ(Manager::GetCash(), 12'000);
}

TEST(ManyHands, QuickCardsShareAFrame) {
    for (const int hands : {25, 100}) {
        PokerTable table(
            fmt::format(R"(families="F0SF0" hands="{}" view="StandardNoSplitHandInterfaceBehaviour"
                                        bets="hand" model="BasicBetHandBettingSystem"
                                        panel="BasicBetHandBettingSystemInterfaceBehaviour")",
                        hands));
        Manager::SetGameSpeed(0, 0.001f);
        table.Deal("Js Jh 4c 8d 9h");
        table.Hold({0, 1});
        table.PressDraw();
        table.driver.Wait(0.002 * hands);
        EXPECT_EQ(Manager::GetState(), Drawing);
        table.driver.Wait(0.002 * hands);
        EXPECT_EQ(Manager::GetState(), CollectWinnings);
        EXPECT_GE(Manager::Ledger().Won(), hands);
    }
}

}  // namespace
}  // namespace casino::poker
