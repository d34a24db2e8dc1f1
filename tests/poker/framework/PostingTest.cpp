// A gold member's poker rounds, and the operator's book.
#include <gtest/gtest.h>

#include "foundation/catalogue/GameManagementInterface.h"
#include "foundation/dialogs/AlertPanel.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/round/GameStateController.h"
#include "support/CasinoApp.h"
#include "webclient/APIInterface.h"
#include "webclient/GameAPI.h"
#include "webclient/RoundBook.h"

namespace casino::poker {
namespace {

using engine::Driver;
using engine::Is;
using enum GameStateType;
using Manager = GameStateManagerBehaviour;

class PostedPoker : public testing::Test {
protected:
    PostedPoker() {
        app.AwaitLobby();
        app.SignIn(CasinoApp::gold);
        app.AwaitLoader();
        app.driver.Open("Posted");
        OpenSession();
        Manager::instance->DeactivateOfflineCredits();
        PokerTable::Bet(5);
    }

    void OpenSession() {
        GameAPI::PostSessionRequest(APIInterface::GetActiveGameId());
        app.driver.Until(RoundBook::HasBalance);
        app.driver.Wait(1);
    }
    void Await(GameStateType state) {
        app.driver.Until([state] { return Manager::GetState() == state; });
    }
    // Three times four of a kind: 375.
    void PlayUntilTheRollUp() {
        PokerTable::PressDeal("Js Jh Jd Jc 9h");
        Await(WaitingForDraw);
        PokerTable::Hold({0, 1, 2, 3});
        PokerTable::PressDraw();
        Await(CollectWinnings);
    }
    void ExpectOneRoundInTheBook(int win) {
        const auto book = app.service.Rounds(CasinoApp::gold.nickname);
        ASSERT_EQ(book.size(), 1);
        EXPECT_EQ(book[0]["bet"], 15);
        EXPECT_EQ(book[0]["win"], win);
    }

    // Under the name of a game that this build's service knows.
    CasinoApp app{
        {.files = {{"scenes/Posted.xml",
                    R"(<scene><use prefab="poker/table" game="KenoClassic" families="F0SF0"/></scene>)"}}}};
};

TEST_F(PostedPoker, TheNextDealWaitsForTheServiceWhoseBalanceHolds) {
    PlayUntilTheRollUp();
    app.service.Change(CasinoApp::gold.nickname, {{"balance", 500}});
    app.service.BeSlow(std::chrono::milliseconds(1000));
    Await(Custom);
    Manager::FinishCustomState();
    EXPECT_EQ(Manager::GetPendingStateType(), WaitingForDeal);
    EXPECT_EQ(Manager::GetCash(), 10'360);
    Driver::Expect("BetOne", Is::Dead);
    Await(WaitingForDeal);
    app.driver.Until("Deal", Is::Alive);
    EXPECT_EQ(Driver::Text("Credits/Number"), "860");
    ExpectOneRoundInTheBook(375);

    Manager::SetCash(600);
    EXPECT_FALSE(AlertPanel::Open()) << "only free credits are topped up";
    Manager::SetCash(20'000'000);
    EXPECT_EQ(Driver::Text("Credits/Number"), "20,000,000") << "and only those are limited";
}

TEST_F(PostedPoker, ANewSessionDoesNotCutOffABonusThatLocksTheRoundsEnd) {
    PlayUntilTheRollUp();
    GameStateController& controller = *GameStateController::instance;
    controller.Lock(controller);
    Await(Custom);
    OpenSession();
    EXPECT_EQ(Manager::GetState(), Custom);
    Manager::Ledger().AddFeatureWin(100);
    controller.Unlock(controller);
    Await(WaitingForDeal);
    ExpectOneRoundInTheBook(475);
    EXPECT_EQ(Manager::GetCash(), 10'460);
}

TEST_F(PostedPoker, ABalanceThatFallsWhileTheDealIsLockedDoesNotCutTheBet) {
    GameStateController& controller = *GameStateController::instance;
    controller.Lock(controller);
    PokerTable::PressDeal("Js Jh Jd Jc 9h");
    Manager::instance->SetTrackedCredits(4);
    controller.Unlock(controller);
    Await(WaitingForDraw);
    PokerTable::PressDraw();
    Await(WaitingForDeal);
    EXPECT_EQ(app.service.Rounds(CasinoApp::gold.nickname).at(0)["bet"], 15);
}

TEST_F(PostedPoker, ARefusedRoundWithoutANewSessionLetsPlayGoOn) {
    PlayUntilTheRollUp();
    app.service.AnswerStatus(500, {.path = "session/"});
    app.service.RefuseScores("No.");
    Await(WaitingForDeal);
}

TEST_F(PostedPoker, WhoeverLeavesDuringTheRollUpIsPaid) {
    PlayUntilTheRollUp();
    app.GoHome();
    app.driver.Wait(2);
    ExpectOneRoundInTheBook(375);
}

}  // namespace
}  // namespace casino::poker
