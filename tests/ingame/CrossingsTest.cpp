// Whose credits are at stake: the line comes and goes, practice and the membership begin and end, a session
// is lost or refused, the player or the table changes, and rounds are played in between, in an order that a
// seed decides. Whatever happens, each round is booked if it was played for the balance and only then, and
// the table says which it is.
//
//     CROSSINGS=100-999 build/release/bin/ingame_tests --gtest_filter='*Crossings*'
#include <random>

#include <gtest/gtest.h>

#include "engine/devices/DeviceClock.h"
#include "engine/ui/Label.h"
#include "foundation/dialogs/AlertPanel.h"
#include "ingame/InGameUIManager.h"
#include "keno/core/KenoBettingSystem.h"
#include "services/loading/Loader.h"
#include "support/CasinoApp.h"
#include "support/GamePlayer.h"
#include "webclient/APIInterface.h"
#include "webclient/CreditsInPlay.h"
#include "webclient/Persistence.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

using namespace casino;

namespace {

struct Seat {
    App::AppType build;
    const char *table, *otherTable;
};

class Evening {
public:
    explicit Evening(const Seat& seat)
        : scene(seat.table), otherScene(seat.otherTable), app({.app = seat.build}) {
        // The clock goes on from one evening to the next, and the app asks for the player's record on every
        // full hour, so each evening begins on one.
        constexpr std::chrono::hours hour(1);
        engine::DeviceClock::Pass(hour - engine::DeviceClock::Now().time_since_epoch() % hour);
        app.AwaitLobby();
        app.SignIn(member);
        SitDown();
    }

    void Play(int seed) {
        std::mt19937 random(static_cast<unsigned>(seed));
        story = fmt::format("{} {}:", scene, seed);
        Check();
        for (int crossing = 0; crossing < 3; ++crossing) {
            constexpr std::pair<const char*, void (Evening::*)()> crossings[] = {
                {"line", &Evening::CrossLine},
                {"practice", &Evening::CrossPractice},
                {"expiry", &Evening::Expire},
                {"membership", &Evening::LoseMembership},
                {"refusal", &Evening::ChangeTableWithoutSession},
                {"return", &Evening::ReturnWithoutAnswer},
                {"late return", &Evening::ReturnAfterExpiry},
                {"leaving", &Evening::LeaveRound},
                {"player", &Evening::BecomeAnother},
                {"table", &Evening::ChangeTable}};
            const auto& [name, cross] = crossings[random() % std::size(crossings)];
            story += fmt::format(" {}", name);
            (this->*cross)();
            Check();
            PlayRound();
        }
        if (!isLineUp) CrossLine();
        if (PlayMode::IsTraining()) CrossPractice();
        Check();
        PlayRound();
    }

    void FollowWins() {
        constexpr auto practice = &Evening::CrossPractice, line = &Evening::CrossLine;
        story = scene + ":";
        player->Prepare({.bet = GamePlayer::Stake::max});
        for (const auto cross : {practice, practice, line, practice, practice, line}) {
            do PlayRound();
            while (player->ShownWin() == 0);
            const bool wasPractice = PlayMode::IsTraining();
            const int credits = player->ShownCredits();
            story += cross == line ? " line" : " practice";
            (this->*cross)();
            Check();
            const bool areFree = CreditsInPlay::AreFree();
            EXPECT_EQ(player->ShownWin() > 0, areFree && !wasPractice) << story;
            if (areFree && wasPractice) {
                EXPECT_EQ(player->ShownCredits(), App::IsKestravaMobile() ? credits : 10'000) << story;
            }
            if (!areFree || wasPractice) continue;
            // The line comes back, and breaks again.
            CrossLine();
            Check();
            EXPECT_GT(player->ShownWin(), 0) << story;
            CrossLine();
            Check();
        }
    }

    void FollowBets() {
        story = scene + ":";
        const auto playBooked = [this] {
            PlayRound();
            return app.service.Rounds(member.nickname).back()["bet"];
        };
        const auto bet = playBooked();
        for (const auto cross : {&Evening::CrossLine, &Evening::CrossPractice}) {
            (this->*cross)();
            Check();
            player->Prepare({.bet = GamePlayer::Stake::max});
            PlayRound();
            (this->*cross)();
            Check();
            EXPECT_EQ(playBooked(), bet) << story;
        }
    }

private:
    void SitDown() {
        app.Enter(scene);
        MeetTable();
    }
    void MeetTable() {
        player = GamePlayer::ForOpenScene([this] { app.driver.Frame(0.1); });
        player->Prepare({});
    }
    size_t Booked() const { return app.service.Rounds(member.nickname).size(); }

    void CrossLine() {
        isLineUp = !isLineUp;
        isLineUp ? app.service.Start() : app.service.Stop();
        app.driver.Until([this] { return Connection::IsConnected() == isLineUp; }, "the line");
    }
    void CrossPractice() { InGameUIManager::instance->OnTrainingModeButtonPressed(); }
    // The service no longer accepts the sign-in. A round that it refuses renews the sign-in; in practice, a
    // request for the player's record ends it.
    void Expire() {
        if (!isLineUp) return;
        app.service.SignOut(member.nickname);
        if (!PlayMode::IsTraining()) return PlayRound();
        UserAPI::PostUserDetailsRequest();
        app.driver.Until([] { return !APIInterface::IsUserLoggedIn(); }, "the end of the sign-in");
        AlertPanel::instance->Withdraw("You have been signed out. Please sign in again.");
        app.GoHome();
        app.SignIn(member);
        SitDown();
    }
    // Both faults are mended behind the loading screen.
    void ReturnWithoutAnswer() {
        if (isLineUp) Return([this] { app.service.DropReplies({.path = "session/", .next = 1}); });
    }
    void ReturnAfterExpiry() {
        if (isLineUp) Return([this] { app.service.SignOut(member.nickname); });
    }
    void Return(const std::function<void()>& strike) {
        app.GoHome();
        strike();
        SitDown();
        EXPECT_EQ(CreditsInPlay::Owner(), Id()) << story;
    }

    void ChangeTableWithoutSession() {
        if (!isLineUp) return;
        app.service.AnswerInstead(R"({"sessionid": 0})", {.path = "session/"}, false);
        for (const bool isFirst : {true, false}) {
            ChangeTable();
            if (!PlayMode::IsTraining()) {
                EXPECT_EQ(AlertPanel::Open(), isFirst) << "one notice is enough; " << story;
            }
            AlertPanel::instance->Reset();
            app.driver.Wait(1);
        }
        hasBalance = false;
        Check();
        PlayRound();
        app.service.Behave();
        hasBalance = true;
    }
    void LoseMembership() {
        if (!isLineUp) return;
        for (const char* level : {"b", "g"}) {
            app.service.Change(member.nickname, {{"level", level}});
            UserAPI::PostUserDetailsRequest();
            hasBalance = *level == 'g';
            Check();
            PlayRound();
        }
    }
    void LeaveRound() {
        if (!isLineUp) return;
        const size_t before = Booked();
        const bool counts = CreditsInPlay::Owner() == Id();
        player->BeginRound();
        app.GoHome();
        ExpectBooked(before + (counts ? 1 : 0));
        SitDown();
    }
    // On a keno phone, players who sign out stay at the table.
    void BecomeAnother() {
        if (!isLineUp) return;
        UserAPI::LogOut();
        app.driver.Wait(1);
        const bool isSeated = !CasinoApp::IsInLobby();
        EXPECT_EQ(isSeated, App::IsKestravaMobile());
        if (isSeated) {
            EXPECT_EQ(CreditsInPlay::Owner(), "free") << story;
        }
        member = member.nickname == CasinoApp::gold.nickname ? CasinoApp::developer : CasinoApp::gold;
        app.SignIn(member);
        if (!isSeated) SitDown();
    }
    void ChangeTable() {
        std::swap(scene, otherScene);
        Loader::LoadGameFamily(scene);
        app.AwaitLoader();
        MeetTable();
    }

    void Check() {
        app.driver.Wait(12);
        AlertPanel::instance->Reset();
        const bool counts = isLineUp && hasBalance;
        const std::string owner = PlayMode::IsTraining() ? "" : counts ? Id() : "free";
        ASSERT_EQ(CreditsInPlay::Owner(), owner) << story;
        // During practice the trainer takes the score's place, and only gold members see a score.
        if (!PlayMode::IsTraining() && APIInterface::GetUser().IsGold()) {
            EXPECT_EQ(app.driver.Text("DailyScore").find("Offline") != std::string::npos, !counts) << story;
        }
        if (owner == Id()) {
            EXPECT_EQ(player->ShownCredits(), app.service.Account(member.nickname)["balance"]) << story;
        }
    }
    static std::string Id() { return std::to_string(APIInterface::GetUser().lmid); }

    void PlayRound() {
        const bool counts = CreditsInPlay::Owner() == Id();
        const size_t before = isLineUp ? Booked() : 0;
        // A keno table that was opened in practice has no bet once that ends.
        if (const auto* bets = keno::KenoBettingSystem::instance.Get(); bets && !bets->HasBet())
            player->Prepare({});
        const int credits = player->ShownCredits();
        const GamePlayer::Round round = player->PlayRound();
        EXPECT_EQ(player->ShownCredits(), credits - round.bet + round.win) << story;
        if (isLineUp) ExpectBooked(before + (counts ? 1 : 0));
    }
    void ExpectBooked(size_t rounds) {
        app.driver.Until([] { return Persistence::Rounds().empty(); }, "the answer to the round");
        EXPECT_EQ(Booked(), rounds) << story;
    }

    std::string scene, otherScene;
    CasinoApp app;
    CasinoApp::Member member = CasinoApp::developer;
    std::unique_ptr<GamePlayer> player;
    bool isLineUp = true, hasBalance = true;
    std::string story;
};

class Crossings : public testing::TestWithParam<Seat> {};

TEST_P(Crossings, EachCreditGoesWhereTheTableSaysThatItWill) {
    int first = 1, last = 5;
    if (const char* seeds = std::getenv("CROSSINGS")) std::sscanf(seeds, "%d-%d", &first, &last);
    for (int seed = first; seed <= last && !HasFailure(); ++seed) Evening(GetParam()).Play(seed);
}

TEST_P(Crossings, NoWinStaysBesideCreditsThatItWasNotPaidTo) { Evening(GetParam()).FollowWins(); }

TEST_P(Crossings, ABetOnOtherCreditsIsNotStakedOnTheBalance) { Evening(GetParam()).FollowBets(); }

INSTANTIATE_TEST_SUITE_P(Seats, Crossings,
                         testing::Values(Seat{App::AppType::KestravaMobile, "OBClassic_3", "OBClassic_5"},
                                         Seat{App::AppType::LumoraMobile, "Zephrin_3H", "Zephrin_5H"},
                                         Seat{App::AppType::Kestrava, "ClassicKeno", "ClassicKeno"},
                                         Seat{App::AppType::Lumora, "Zillane_3H", "Zillane_3H"}),
                         [](const auto& seat) { return std::string(engine::EnumName(seat.param.build)); });

}  // namespace
