// A monkey of every level, while the service drops, delays and garbles its replies and comes and
// goes. The game must go on, and the service's book must tell what was played. For long runs see
// tools/monkey.
#include <gmock/gmock.h>

#include "Table.h"
#include "engine/play/Monkey.h"
#include "foundation/dialogs/AlertPanel.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoPlayBar.h"
#include "webclient/network/NetworkRequest.h"

using namespace casino;
using namespace std::chrono_literals;

namespace {

struct Round {
    int bet = 0, win = 0;
    bool operator==(const Round&) const = default;
    friend void PrintTo(const Round& round, std::ostream* out) { *out << round.bet << " for " << round.win; }
};

// Sees to it that every bet leaves the credits once and every win enters them once, and remembers both.
class CountingManager : public keno::KenoGameStateManager {
public:
    static inline std::vector<Round> rounds;

protected:
    void OnEnable() override {
        // The credits follow the win display within the same frame.
        Listen(keno::KenoPlayBar::OnRollupComplete, [this] {
            rounds.back().win = keno::KenoGame::instance->GetWinnings();
            engine::TheWorld().AtEndOfFrame(
                [this, credits = GetCredits() + rounds.back().win] { EXPECT_EQ(GetCredits(), credits); });
        });
    }
    void CollectBet() override {
        const int credits = GetCredits();
        KenoGameStateManager::CollectBet();
        rounds.push_back({.bet = keno::KenoBettingSystem::instance->GetTotalBet()});
        EXPECT_EQ(GetCredits(), credits - rounds.back().bet);
    }
};
REGISTER_COMPONENT(CountingManager);

constexpr struct {
    const char* nickname;  // empty for a guest
    const char* email;
    const char* password;
} players[] = {{"Greta", "gold@example.com", "play-gold"},
               {"Silas", "silver@example.com", "play-silver"},
               {"Bea", "basic@example.com", "play-basic"},
               {"", "", ""}};

class MonkeyRun : public testing::TestWithParam<int> {
protected:
    MonkeyRun() {
        NetworkRequest::timeoutSeconds = 0.3;
        CountingManager::rounds.clear();
        table.app.Write("scenes/ClassicKeno.xml",
                        R"(<scene><use prefab="keno/table" title="Keno" game="KenoClassic" paytable="Classic"
                                       manager="CountingManager"/></scene>)");
    }
    ~MonkeyRun() override { NetworkRequest::timeoutSeconds = 5; }

    static bool CanPress(const char* name) {
        return std::ranges::any_of(engine::FindAll(name), [](const auto* object) {
            return engine::AimAt(*object).obstacle.empty();
        });
    }

    // As if nothing had ever been wrong with the service.
    void Calm() {
        if (std::exchange(isStopped, false)) service.Start();
        service.Behave();
    }

    void MakeTrouble() {
        Calm();
        const std::string path = random.Unit() < 0.5 ? "session/score/" : "";
        const int every = random.Range(1, 5);
        switch (random.Range(0, 8)) {
            case 0:
                return service.DropReplies({path, every});
            case 1:
                return service.DropReplies({path, every}, false);
            case 2:
                return service.BeSlow(std::chrono::milliseconds(random.Range(100, 500)), {path, every});
            case 3:
                return service.AnswerNonsense({path, every});
            case 4:
                return service.AnswerStatus(500, {path, every});
            case 5:
                isStopped = true;
                return service.Stop();
            default:
                return;
        }
    }

    // All is well again: then the next round must be one like any other.
    void CheckBook(const std::string& nickname) {
        Calm();
        // Until the last question has been answered that met with trouble.
        table.app.driver.Wait(6);
        table.app.driver.Until(Connection::IsConnected, "the service");
        table.GoHome();
        AlertPanel::instance->Reset();
        table.Enter();
        if (APIInterface::GetUser().IsGoldOrSilver())
            table.app.driver.Until(APIInterface::IsSessionValid, "a session");
        table.PlayRound();
        if (nickname.empty()) return;

        // Backwards: the last one must be there, of the others all that could be posted.
        const auto book = service.Rounds(nickname);
        int balance = 10'000;
        auto played = CountingManager::rounds.rbegin();
        for (auto entry = book.rbegin(); entry != book.rend(); ++entry) {
            const Round round{(*entry)["bet"], (*entry)["win"]};
            played = std::find(played, CountingManager::rounds.rend(), round);
            ASSERT_NE(played++, CountingManager::rounds.rend()) << "never played: " << *entry;
            balance += round.win - round.bet;
        }
        EXPECT_EQ(service.Account(nickname)["balance"], balance);
        if (!APIInterface::GetUser().IsGoldOrSilver()) {
            EXPECT_TRUE(book.empty());
            return;
        }
        const Round last = CountingManager::rounds.back();
        EXPECT_EQ((Round{book.back()["bet"], book.back()["win"]}), last);
        EXPECT_EQ(Table::Number("Credits/Number"), balance);
    }

    engine::Random random{static_cast<uint64_t>(GetParam())};
    Table table;
    RunningService& service = table.service;
    bool isStopped = false;
};

TEST_P(MonkeyRun, TheGameGoesOnAndTheBookIsRight) {
    const auto& [nickname, email, password] = players[GetParam() % std::size(players)];
    if (*nickname)
        table.SignIn(email, password);
    else
        UserAPI::RequestVirtualLogin();

    const char* asked = std::getenv("MONKEY_SECONDS");
    const double end = engine::TheWorld().Now() + (asked ? std::atof(asked) : 60);
    engine::Monkey player(table.app.driver, static_cast<uint64_t>(GetParam()));
    for (int turn = 1; engine::TheWorld().Now() < end && !HasFailure(); ++turn) {
        if (engine::TheScenes().Active() == App::MotherScene() && !Loader::IsLoading()) table.Enter();
        // By himself he seldom gets as far as a round.
        for (const char* button : {"ConfirmButton", "CloseButton"})
            if (CanPress(button)) table.app.driver.Tap(button);
        try {
            if (CanPress("BetOne")) table.BeginRound();
        } catch (const engine::DriverFailure& failure) {
            // Something came between; but the app must not fail.
            if (std::string_view(failure.what()).starts_with("the app failed")) throw;
        }
        player.Play(1 + 8 * random.Unit());
        MakeTrouble();
        if (turn % 5 == 0) CheckBook(nickname);
    }
    CheckBook(nickname);
}

std::vector<int> Seeds() {
    const char* seed = std::getenv("MONKEY_SEED");
    return seed ? std::vector{std::atoi(seed)} : std::vector{0, 1, 2, 3};
}

INSTANTIATE_TEST_SUITE_P(, MonkeyRun, testing::ValuesIn(Seeds()), testing::PrintToStringParamName());

}  // namespace
