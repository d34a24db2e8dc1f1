// A round that is left pays what it pays to a player who stays and gives the default answers.
#include <gtest/gtest.h>

#include "engine/Log.h"
#include "engine/core/Random.h"
#include "engine/core/World.h"
#include "foundation/DefaultAnswer.h"
#include "foundation/Instance.h"
#include "foundation/catalogue/PlayMode.h"
#include "foundation/dialogs/AlertPanel.h"
#include "ingame/rounds/PokerRounds.h"
#include "keno/features/FreeGames.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/bonuses/ismeral/IsmeralBonusManager.h"
#include "poker/games/multipliers/udrassin/UdrassinGameStateController.h"
#include "services/GaffChecker.h"
#include "support/CarriedEntry.h"
#include "support/CasinoApp.h"
#include "support/GamePlayer.h"
#include "webclient/APIInterface.h"
#include "webclient/GameAPI.h"
#include "webclient/Persistence.h"
#include "webclient/PlayerPointsAPI.h"
#include "webclient/RoundBook.h"
#include "webclient/UserAPI.h"

namespace {

using namespace casino;

enum class Way : uint8_t { Stays, Home, SignOut, ThrownOut, Window };

// A gold member at a table, with the full bet.
class Visit {
public:
    explicit Visit(std::string table) : scene(std::move(table)), app(CasinoApp::For(scene)) {
        app.AwaitLobby();
        SitDown();
    }

    void SitDown() {
        if (!APIInterface::IsUserLoggedIn()) app.SignIn(CasinoApp::gold);
        if (AlertPanel::instance) AlertPanel::instance->Reset();
        engine::TheRandom().Seed(1);
        app.Enter(scene);
        player = GamePlayer::ForOpenScene([this] { app.driver.Frame(0.1); });
        player->Prepare({.bet = GamePlayer::Stake::max});
    }
    void BeginGoodRound() {
        player->Force(GamePlayer::Win::Good);
        player->BeginRound();
    }
    void Hold(int cards) {
        app.driver.Until("Draw", engine::Is::Alive);
        for (int slot = 0; slot < cards; ++slot) poker::DealingSystem::instance->GetHand(0).Click(slot);
    }

    // Ends in the lobby, with every round booked.
    void End(Way way) {
        switch (way) {
            case Way::Stays:
                while (!player->IsAtRest()) {
                    DefaultAnswer::Give();
                    app.driver.Frame(0.2);
                }
                [[fallthrough]];
            case Way::Home:
                APIInterface::LoadMother();
                break;
            case Way::SignOut:
                UserAPI::LogOut();
                break;
            case Way::ThrownOut:
                APIInterface::ShowUserAlert_KickoutToMenu("Out");
                app.driver.Tap("Alert/ConfirmButton");
                break;
            case Way::Window:
                app.SwitchOff();
                app.SwitchOn();
                break;
        }
        app.AwaitLobby();
        app.driver.Until([] { return Persistence::Rounds().empty(); }, "the answer to every round");
    }

    // Bet, win and balance of each round.
    using Book = std::vector<std::array<int, 3>>;
    Book Booked() const {
        Book book;
        for (const auto& round : app.service.Rounds(CasinoApp::gold.nickname))
            book.push_back({round["bet"].get<int>(), round["win"].get<int>(), round["balance"].get<int>()});
        return book;
    }

    std::string scene;
    CasinoApp app;
    std::unique_ptr<GamePlayer> player;
};

// Plays the same for a player who stays and for those who leave, and returns the book, which must be the same
// for all.
Visit::Book BookOfAll(const std::string& scene, std::initializer_list<Way> ways,
                      const std::function<void(Visit&, Way)>& play) {
    const auto bookOf = [&](Way way) {
        Visit visit(scene);
        play(visit, way);
        return visit.Booked();
    };
    const Visit::Book staying = bookOf(Way::Stays);
    for (const Way way : ways) EXPECT_EQ(bookOf(way), staying) << engine::EnumName(way);
    return staying;
}

TEST(Leaving, AllTenBoardsAreDrawn) {
    const auto book = BookOfAll("OBClassic_10", {Way::Home, Way::Window}, [](Visit& visit, Way way) {
        visit.BeginGoodRound();
        visit.End(way);
    });
    ASSERT_EQ(book.size(), 1u);
    EXPECT_EQ(book[0][0], 50);
    EXPECT_GT(book[0][1], 0);
}

TEST(Leaving, TheFreeGamesOnTheDoorsArePlayed) {
    BookOfAll("OBHalvessa_10", {Way::Home}, [](Visit& visit, Way way) {
        visit.BeginGoodRound();
        while (!keno::FreeGames::instance->HasBegun()) visit.app.driver.Frame(0.2);
        visit.app.driver.Until("FirstPlaque/Amount", "120");
        visit.End(way);
    });
}

TEST(Leaving, BoughtBallsComeAndAnOpenOfferIsDeclined) {
    const auto book = BookOfAll("YseldeKeno", {Way::SignOut}, [](Visit& visit, Way way) {
        visit.BeginGoodRound();
        visit.app.driver.Until("AcceptOffer", engine::Is::Alive);
        visit.app.driver.Tap("AcceptOffer");
        visit.End(way);
        visit.SitDown();
        visit.BeginGoodRound();
        visit.End(way);
    });
    ASSERT_EQ(book.size(), 2u);
    EXPECT_EQ(book[0][0], 2 * book[1][0]);
}

TEST(Leaving, DealtAcesArePaidWhicheverWayThePlayerGoes) {
    const auto ways = {Way::Home, Way::SignOut, Way::ThrownOut, Way::Window};
    const auto book = BookOfAll("Ostrevan_3H", ways, [](Visit& visit, Way way) {
        visit.BeginGoodRound();
        // Whoever is signed out may not have had the time to hold them.
        visit.Hold(way == Way::SignOut || way == Way::ThrownOut ? 0 : 4);
        if (way == Way::Home) AlertPanel::ShowAlert("This pauses the table", true, false);
        visit.End(way);
    });
    ASSERT_EQ(book.size(), 1u);
    EXPECT_GE(book[0][1], 1635);
}

TEST(Leaving, AMultiplierIsEarnedAndSpentAsInSight) {
    const auto book = BookOfAll("Zephrin_3H", {Way::Home, Way::SignOut}, [](Visit& visit, Way way) {
        for (const int held : {5, 1, 5}) {
            if (CasinoApp::IsInLobby()) visit.SitDown();
            visit.BeginGoodRound();
            visit.Hold(held);
            visit.End(way);
        }
    });
    ASSERT_EQ(book.size(), 3u);
    EXPECT_LT(book[1][1], book[0][1]) << "whoever holds one ace of four has chosen so";
}

// What a round has spent and earned for the next ones outlives the process together with its bet and its win.
TEST(Leaving, AKilledRoundNeverBeganAndOneThatHasEndedIsWhole) {
    Visit visit("Vantrel_3H");
    CasinoApp& app = visit.app;
    const auto carried = [] {
        return CarriedEntry{"Vantrel_3H", "F0SF1", std::to_string(Persistence::Login().lmid)}.Get();
    };
    const auto killAndReturn = [&] {
        app.Kill();
        app.SwitchOn();
        app.AwaitLobby();
        app.driver.Until([] { return APIInterface::UserValid() && Persistence::Rounds().empty(); });
        const std::string kept = carried();
        visit.SitDown();
        EXPECT_EQ(visit.player->ShownCredits(), app.service.Account(CasinoApp::gold.nickname)["balance"]);
        return kept;
    };
    const auto hold = [&] {
        visit.BeginGoodRound();
        visit.Hold(5);
    };
    hold();
    visit.player->FinishRound();
    const std::string waiting = carried();
    EXPECT_FALSE(waiting.empty());

    hold();
    EXPECT_GT(poker::DealingSystem::instance->GetHandMultiplier(0), 1);
    app.driver.Wait(2);
    EXPECT_EQ(killAndReturn(), waiting);
    EXPECT_EQ(visit.Booked().size(), 1u);

    hold();
    app.driver.Tap("Draw");
    app.driver.Until(RoundBook::IsAwaitingAnswer);
    const std::string left = carried();
    EXPECT_NE(left, waiting);
    EXPECT_EQ(killAndReturn(), left);
    EXPECT_EQ(visit.Booked().size(), 2u);
    EXPECT_GT(visit.Booked()[1][1], visit.Booked()[0][1]);
}

// Plays up to the pause after the given number of Ismeral's free games, all of which win.
void PlayFreeGames(Visit& visit, int count) {
    using Bonus = poker::IsmeralBonusManager;
    using enum poker::GameStateType;
    GaffChecker::allowsAlways = true;
    if (!Bonus::InBonus()) {
        visit.player->ForceFeature();
        visit.player->BeginRound();
    }
    for (int frame = 0;; ++frame) {
        if (frame == 2000) throw engine::DriverFailure("the free games do not go on");
        const poker::GameStateType state = poker::GameStateManagerBehaviour::GetState();
        if (state == WaitingForDeal && Bonus::Get().Games().played == count) break;
        if (state == WaitingForDeal) visit.player->Force(GamePlayer::Win::Good);
        AlertPanel::instance->Reset();
        if (state == WaitingForDraw) visit.Hold(4);
        DefaultAnswer::Give();
        visit.app.driver.Frame(0.2);
    }
    GaffChecker::allowsAlways = false;
}

TEST(Leaving, OwedFreeGamesAreBookedOneByOneAndEarnNoPoints) {
    const auto book = BookOfAll("Ismeral_3H", {Way::SignOut, Way::Window}, [](Visit& visit, Way way) {
        const int points = PlayerPointsAPI::GetPlayerPoints();
        PlayFreeGames(visit, 1);
        EXPECT_EQ(visit.Booked().size(), 2u);
        if (way == Way::Stays) visit.player->FinishRound();
        visit.End(way);
        visit.SitDown();  // whoever has signed out signs in again
        EXPECT_EQ(PlayerPointsAPI::GetPlayerPoints(), points + 1) << "a free game earns none";
    });
    ASSERT_GE(book.size(), 4u);
    for (size_t post = 0; post < book.size(); ++post) EXPECT_EQ(book[post][0], post == 0 ? 30 : 0);
}

// The fault strikes the first free game.
TEST(Leaving, FreeGamesReachTheBookWhateverTheServiceDoesMeanwhile) {
    using Fault = void (*)(RunningService&);
    const auto bookWith = [](Fault fault, Fault mend = nullptr) {
        Visit visit("Ismeral_3H");
        PlayFreeGames(visit, 0);
        const int frozen = visit.player->ShownCredits();
        if (fault) fault(visit.app.service);
        PlayFreeGames(visit, 2);
        EXPECT_EQ(visit.player->ShownCredits(), frozen);
        visit.player->FinishRound();
        const int shown = visit.player->ShownCredits();
        if (mend) mend(visit.app.service);
        visit.End(Way::Home);
        // Without a connection the table has switched to offline credits by then.
        if (!mend) {
            EXPECT_EQ(shown, visit.Booked().back()[2]);
        }
        return visit.Booked();
    };
    const Fault storesNoScore = [](RunningService& service) {
        service.AnswerInstead(R"({"success": true})", {.path = "session/score/", .next = 1}, false);
    };
    const Visit::Book whole = bookWith(nullptr);
    EXPECT_GT(whole.at(2)[1], 0);
    EXPECT_EQ(bookWith(storesNoScore), whole);
    EXPECT_EQ(bookWith([](auto& service) { service.Stop(); }, [](auto& service) { service.Start(); }), whole);
    EXPECT_EQ(bookWith([](auto& service) { service.RefuseScores("No.", 1); }), whole);
    const Fault endsMembership = [](RunningService& service) {
        service.Change(CasinoApp::gold.nickname, {{"level", "b"}});
        UserAPI::PostUserDetailsRequest();
    };
    EXPECT_EQ(bookWith(endsMembership, [](RunningService&) {}), whole);
}

// Silver members have no practice, but they have a balance on which its free games could be booked.
TEST(Leaving, PracticeOutlastsAGoldMembershipUntilItsFreeGamesAreOver) {
    Visit visit("Ismeral_3H");
    CasinoApp& app = visit.app;
    app.driver.Tap("TrainingBtn");
    PlayFreeGames(visit, 1);
    app.service.Change(CasinoApp::gold.nickname, {{"level", "s"}});
    UserAPI::PostUserDetailsRequest();
    app.driver.Until([] { return UserAPI::GetUserLoginType() == UserAccessLevel::Silver; });
    EXPECT_TRUE(PlayMode::IsTraining());
    visit.player->FinishRound();
    app.driver.Until([] { return !PlayMode::IsTraining(); }, "the end of practice");
    EXPECT_TRUE(visit.Booked().empty());
    app.driver.Until([] { return !RunningGame::instance->IsUsingOfflineCredits(); }, "the balance");
    EXPECT_EQ(visit.player->ShownCredits(), app.service.Account(CasinoApp::gold.nickname)["balance"]);
}

TEST(Leaving, DiceThatRollBeforeTheDealBelongToItsRound) {
    Visit visit("Udrassin_3H");
    const auto leaveWhileTheyRoll = [&visit] {
        GaffChecker::allowsAlways = true;
        Instance<poker::UdrassinGameStateController>()->forcedRoll->Force(1);
        visit.player->BeginRound();
        GaffChecker::allowsAlways = false;
        EXPECT_FALSE(RoundBook::IsRoundOpen());
        UserAPI::onLogin.Raise();
        visit.End(Way::Home);
    };
    GameAPI::ClearSession();
    visit.app.driver.Frame();
    ASSERT_TRUE(RunningGame::instance->IsUsingOfflineCredits());
    leaveWhileTheyRoll();
    EXPECT_TRUE(visit.Booked().empty()) << "it was begun on offline credits";
    visit.SitDown();
    leaveWhileTheyRoll();
    EXPECT_EQ(visit.Booked().at(0)[0], 30);
}

TEST(Leaving, TheShellHearsNothingAndTheClockStays) {
    Visit visit("Ostrevan_3H");
    visit.BeginGoodRound();
    visit.Hold(4);
    int told = 0;
    RoundSource& rounds = PokerRounds::Get();
    const auto count = [&told] { ++told; };
    std::array listening{rounds.OnWinShown.Add(count), rounds.OnIdle.Add(count)};
    const double before = engine::TheWorld().Now();
    EXPECT_TRUE(RoundBook::PlayToEnd());
    for (engine::Subscription& subscription : listening) subscription.End();
    EXPECT_TRUE(visit.player->IsAtRest());
    EXPECT_EQ(told, 0);
    EXPECT_EQ(engine::TheWorld().Now(), before);
}

TEST(Leaving, ARoundThatNeverEndsIsAnErrorAndIsBookedWithItsWinSoFar) {
    Visit visit("SorrelinDraw_3H");
    visit.BeginGoodRound();
    visit.Hold(5);
    visit.app.driver.Tap("Draw");
    visit.app.driver.Until([] { return poker::GameStateManagerBehaviour::Ledger().Unpaid() > 0; });
    poker::GameStateController::instance->Lock(*poker::DealingSystem::instance);
    visit.app.driver.allowsErrors = true;
    const int errors = engine::log::ErrorCount();
    visit.End(Way::Home);
    EXPECT_EQ(engine::log::ErrorCount(), errors + 1);
    ASSERT_EQ(visit.Booked().size(), 1u);
    EXPECT_GT(visit.Booked()[0][1], 0);
}

}  // namespace
