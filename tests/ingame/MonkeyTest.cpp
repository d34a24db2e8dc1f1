// A monkey of every membership level plays, leaves in mid-round, runs out of credits, is signed out and is
// killed, while the service drops, delays and garbles its replies and comes and goes. The operator's book
// must hold each round that counts exactly once, unless a kill cut it off, and the screen must agree with the
// book. For long runs see tools/monkey.
#include <set>

#include <gmock/gmock.h>

#include "WatchedRounds.h"
#include "engine/Log.h"
#include "engine/core/World.h"
#include "engine/play/Monkey.h"
#include "foundation/DefaultAnswer.h"
#include "foundation/catalogue/Catalogue.h"
#include "foundation/dialogs/AlertPanel.h"
#include "ingame/InGameUIManager.h"
#include "services/GaffChecker.h"
#include "services/loading/Loader.h"
#include "support/BytesOf.h"
#include "support/CasinoApp.h"
#include "support/GamePlayer.h"
#include "webclient/APIInterface.h"
#include "webclient/Persistence.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

using namespace casino;
using enum App::AppType;

namespace {

REGISTER_COMPONENT(KenoOnlooker);
REGISTER_COMPONENT(PokerOnlooker);

struct Outing {
    App::AppType build;
    int seed;
    bool usesRedesignedLobby = false;
    std::string table = {};  // the scene of a run at one table; the plain game unless given
    friend void PrintTo(const Outing& run, std::ostream* out) {
        *out << engine::EnumName(run.build) << run.seed;
    }
};

// The prefab of a family's table, with an onlooker at it.
std::pair<std::string, std::string> TableWith(const std::string& family, const std::string& onlooker) {
    const std::string path = "prefabs/" + family + "/table.xml";
    std::string text = BytesOf(SourcePath("content/core/" + path));
    const size_t afterManager = text.find("/>", text.find(R"(<component type="{manager}")")) + 2;
    return {path, text.insert(afterManager, "<" + onlooker + "/>")};
}

// A player with a monkey's hands, a service that fails, and a device that is switched off now and then.
class BadEvening : public testing::TestWithParam<Outing> {
protected:
    explicit BadEvening(std::map<std::string, std::string> files = {})
        : app({.app = GetParam().build,
               .usesRedesignedLobby = GetParam().usesRedesignedLobby,
               .bigWins = true,
               .cloud = true,
               .files = std::move(files)}) {
        if (std::getenv("MONKEY_STEPS")) engine::log::SetPrintedLevel(engine::log::Level::Debug);
        engine::TheRandom().Seed(static_cast<uint64_t>(GetParam().seed));
        app.AwaitLobby();
        if (!member) UserAPI::RequestVirtualLogin();
        // Some services continue a session when the player comes back to the game.
        if (member && GetParam().seed % 4 < 2) service.Change(member->nickname, {{"onesession", 1}});
    }

    static double Seconds(double usual) {
        const char* asked = std::getenv("MONKEY_SECONDS");
        return asked ? std::atof(asked) : usual;
    }

    // Members whose rounds are posted get most of the runs. Without a member, a guest plays.
    static std::optional<CasinoApp::Member> MemberOf(int seed) {
        if (seed % 10 == 3) return std::nullopt;
        return seed % 10 == 2 ? CasinoApp::basic : seed % 2 == 0 ? CasinoApp::gold : CasinoApp::silver;
    }

    void SignInAgain() {
        app.AwaitLoader();
        if (member && !APIInterface::IsUserLoggedIn()) {
            UserAPI::PostNewLogin(member->email, member->password);
            driver.Wait(0.5);
        }
    }

    void Calm() {
        if (std::exchange(isStopped, false)) service.Start();
        service.Behave();
        if (member) service.Change(member->nickname, {{"suspended", 0}});
    }

    void BreakService() {
        Calm();
        const WhichRequests which{random.Unit() < 0.5 ? "session/score/" : "", random.Range(1, 5)};
        switch (random.Range(0, 11)) {
            case 0:
                return service.DropReplies(which);
            case 1:
                return service.DropReplies(which, false);
            case 2:
                return service.BeSlow(std::chrono::milliseconds(random.Range(1000, 8000)), which);
            case 3:
                return service.AnswerNonsense(which);
            case 4:
                return service.AnswerStatus(500, which);
            case 5:
                return service.AnswerInstead(R"({"error":"maintenance"})", which, false);
            case 6:
                if (member) service.SignOut(member->nickname);
                return;
            case 7:
                isStopped = true;
                return service.Stop();
            case 8:
                if (member) service.Change(member->nickname, {{"suspended", 1}});
                return;
        }
    }

    void PerhapsLeave() {
        switch (random.Range(0, 16)) {
            case 0:
            case 1:
                return APIInterface::LoadMother();
            case 2:
                return UserAPI::LogOut();
            case 3:
                app.SwitchOff();
                return Restart();
            case 4:
                app.Kill();
                return Restart();
        }
    }
    void Restart() {
        app.SwitchOn();
        engine::TheRandom().Seed(static_cast<uint64_t>(random.Range(0, 1'000'000)));
        app.AwaitLobby();
    }

    const std::optional<CasinoApp::Member> member = MemberOf(GetParam().seed);
    engine::Random random{static_cast<uint64_t>(GetParam().seed)};
    CasinoApp app;
    engine::Driver& driver = app.driver;
    engine::Monkey monkey{driver, static_cast<uint64_t>(GetParam().seed)};
    RunningService& service = app.service;
    bool isStopped = false;
};

// At one table, whose rounds are watched. The lobby is empty, so that the monkey cannot sign in as
// somebody else.
class MonkeyRun : public BadEvening {
protected:
    MonkeyRun()
        : BadEvening({{fmt::format("scenes/{}.xml", App::BuildOf(GetParam().build).motherScene),
                       R"(<scene><object name="Lobby"/></scene>)"},
                      TableWith("keno", "KenoOnlooker"),
                      TableWith("poker", "PokerOnlooker")}) {
        WatchedRounds::rounds.clear();
        WatchedRounds::leftInMidRound = 0;
        GaffChecker::allowsAlways = true;
    }
    ~MonkeyRun() override { GaffChecker::allowsAlways = false; }

    static bool CanPress(const std::string& name) {
        return std::ranges::any_of(engine::FindAll(name), [](const auto* object) {
            return engine::AimAt(*object).obstacle.empty();
        });
    }
    void PressIfThere(const std::string& name) {
        if (CanPress(name)) driver.TapAt(engine::AimAt(driver.Find(name)).point);
    }
    // By itself the monkey seldom gets as far as a round.
    void TryToBeginRound() {
        for (const char* button :
             {"ConfirmButton", "BigHitPanel/CancelButton", "CloseButton", "BetMax", "BetOne"})
            PressIfThere(button);
        if (random.Unit() < 0.5) DefaultAnswer::OnGoOn.Raise();
        if (!isKeno) return TryToPlayHand();
        if (CanPress("QuickPick") && !CanPress("Start")) {
            PressIfThere("QuickPick");
            driver.Wait(2);
        }
        PressIfThere("Start");
    }

    void TryToPlayHand() {
        // From the game's menu, any game type for the table's number of hands.
        if (const std::string hands = table.substr(table.find('_') + 1); CanPress("Tab" + hands)) {
            PressIfThere("Tab" + hands);
            driver.Frame();
            if (const auto pages = engine::FindAll("Page" + hands); !pages.empty()) {
                const auto& types = pages.front()->Children();
                const auto type = static_cast<size_t>(random.Range(0, static_cast<int>(types.size())));
                PressIfThere("Page" + hands + "/" + types[type]->name);
            }
            driver.Wait(2);
        }
        PressIfThere("Deal");
        driver.Wait(2 * random.Unit());
        PressIfThere("Draw");
    }

    static bool IsAtTable() {
        return keno::KenoGameStateManager::instance || poker::GameStateManagerBehaviour::instance;
    }
    void LoadGame() {
        app.Load(CasinoApp::GameOf(table));
        LeaveFamilyMenu();
    }
    void LeaveFamilyMenu() {
        if (!isKeno || CasinoApp::IsInLobby() || IsAtTable()) return;
        Loader::LoadGameFamily(table);
        app.AwaitLoader();
    }

    // Features are too rare to wait for.
    void BringFeatureAbout() {
        driver.Wait(1);
        if (!IsAtTable() || Loader::IsLoading()) return;
        AlertPanel::instance->Reset();
        const auto player = GamePlayer::ForOpenScene([&] { driver.Frame(); });
        if (!player->IsAtRest() || player->Credits() < richEnough) return;
        player->Prepare({.bet = GamePlayer::Stake::max});
        player->ForceFeature();
    }

    void SitDown() {
        // This button would rightly lose the rounds that are waiting.
        driver.Find("DeleteLocalSaveButton").SetActive(false);
        SignInAgain();
        if (!CasinoApp::IsInLobby()) return LeaveFamilyMenu();
        LoadGame();
        if (random.Unit() < 0.5) BringFeatureAbout();
    }

    void ExpectScreenToAgree() {
        const auto& shell = InGameUIManager::instance;
        if (isStopped || !shell || !IsAtTable() || Loader::IsLoading() || !shell->CanChangeGameMode() ||
            PlayMode::IsTraining() || RunningGame::instance->IsUsingOfflineCredits() ||
            !Persistence::Rounds().empty())
            return;
        ASSERT_TRUE(member);
        EXPECT_EQ(GamePlayer::ForOpenScene({})->ShownCredits(), service.Account(member->nickname)["balance"]);
        ++screensCompared;
    }

    // All is well again: then the book must catch up by itself, and the next round be one like any other.
    void CheckBook() {
        Calm();
        // Until the last request that met with trouble is over.
        driver.Wait(11);
        app.AwaitLoader();
        app.GoHome();
        if (!member) return;
        if (!APIInterface::IsUserLoggedIn()) app.SignIn(*member);
        driver.Until([] { return Persistence::Rounds().empty(); }, "the last waiting round");
        const bool isPosted = APIInterface::GetUser().IsGoldOrSilver();

        // Close to running out of credits.
        if (random.Unit() < 0.3) service.Change(member->nickname, {{"balance", random.Range(700, 720)}});
        LoadGame();
        if (isPosted)
            driver.Until([] { return !RunningGame::instance->IsUsingOfflineCredits(); }, "the balance");
        AlertPanel::instance->Reset();
        const auto player = GamePlayer::ForOpenScene([&] { driver.Frame(); });
        player->Prepare({.bet = player->Credits() < richEnough ? 1 : GamePlayer::Stake::max});
        player->PlayRound();
        driver.Until([] { return Persistence::Rounds().empty(); }, "the answer to a plain round");
        ExpectScreenToAgree();

        // A round can overtake one that waits for its player to sign in again.
        std::vector<nlohmann::json> entries = service.Rounds(member->nickname);
        std::ranges::sort(entries, {}, [](const auto& round) {
            return std::pair<int, int>(round["session"], round["deal"]);
        });
        std::vector<PlayedRound> book;
        for (const auto& round : entries) book.push_back({round["bet"], round["win"]});
        EXPECT_EQ(book.empty(), !isPosted);
        const auto [booked, played] = std::ranges::mismatch(book, WatchedRounds::rounds);
        EXPECT_EQ(std::vector(booked, book.end()), std::vector(played, WatchedRounds::rounds.end()))
            << "after " << booked - book.begin() << " rounds that agree";
    }

    static constexpr int richEnough = 2000;  // for the full bet of any game

    const bool isKeno = App::IsKenoOrKenoMobile(GetParam().build);
    const std::string table = !GetParam().table.empty() ? GetParam().table
                              : isKeno                  ? "ClassicKeno"
                                                        : "SorrelinDraw_3H";
    int screensCompared = 0;
};

TEST_P(MonkeyRun, TheGameGoesOnAndTheBookIsRight) {
    double left = Seconds(100);
    for (int turn = 1; left > 0 && !HasFailure(); ++turn) {
        const double start = engine::TheWorld().Now();
        SitDown();
        TryToBeginRound();
        if (random.Unit() < 0.5) BreakService();
        monkey.Play(2 * random.Unit());
        driver.Wait(5 * random.Unit());
        ExpectScreenToAgree();
        left -= engine::TheWorld().Now() - start;
        // A long run calms down, so that whole features are played in sight too.
        if (turn <= 25 || turn % 5 == 0) PerhapsLeave();
        if (turn % 15 == 0) CheckBook();
    }
    CheckBook();
    fmt::print("{} rounds booked, {} of them left in the middle; {} screens compared\n",
               WatchedRounds::rounds.size(), WatchedRounds::leftInMidRound, screensCompared);
}

// Through the real lobby, its forms and menus, and any of the build's games.
class MonkeyTour : public BadEvening {};

TEST_P(MonkeyTour, NothingGoesWrong) {
    const auto& games = App::IsKenoOrKenoMobile() ? KenoCatalogue() : PokerCatalogue();
    std::set<std::string> scenes;
    for (double left = Seconds(60); left > 0;) {
        const double start = engine::TheWorld().Now();
        if (random.Unit() < 0.5) SignInAgain();
        // The loading screen may still cover the games, after an earlier tap on one.
        const bool canChoose = CasinoApp::IsInLobby() && !App::IsOrmund() &&
                               engine::VisibleArea(driver.Find("LoadingScreen")).IsEmpty();
        if (canChoose && random.Unit() < 0.5) {
            Calm();
            app.Load(games[static_cast<size_t>(random.Range(0, static_cast<int>(games.size())))].first);
        }
        if (random.Unit() < 0.5) BreakService();
        monkey.Play(20 * random.Unit());
        scenes.insert(engine::TheScenes().Active());
        left -= engine::TheWorld().Now() - start;
        PerhapsLeave();
    }
    Calm();
    driver.Wait(11);
    app.AwaitLoader();
    app.GoHome();
    fmt::print("{} scenes visited\n", scenes.size());
}

// What tools/monkey asks for, or else the usual ones.
std::vector<Outing> Outings(std::vector<Outing> usual) {
    const char *seed = std::getenv("MONKEY_SEED"), *asked = std::getenv("MONKEY_APP");
    if (!seed) return usual;
    if (const char* table = std::getenv("MONKEY_TABLE"))
        return {{CasinoApp::For(table).app, std::atoi(seed), false, table}};
    const std::string option = asked ? asked : "keno";
    if (option == "redesigned") return {{LumoraMobile, std::atoi(seed), true}};
    for (const App::Build& build : App::Builds())
        if (build.option == option) return {{build.type, std::atoi(seed)}};
    throw std::invalid_argument("MONKEY_APP names no build");
}

INSTANTIATE_TEST_SUITE_P(, MonkeyRun,
                         testing::ValuesIn(Outings({{KestravaMobile, 0},
                                                    {KestravaMobile, 1},
                                                    {KestravaMobile, 2},
                                                    {KestravaMobile, 3},
                                                    {Kestrava, 4},
                                                    {LumoraMobile, 4},
                                                    {Lumora, 5},
                                                    {LumoraMobile, 6, false, "Ismeral_3H"},
                                                    {KestravaMobile, 7, false, "OBHalvessa_3"}})),
                         testing::PrintToStringParamName());
INSTANTIATE_TEST_SUITE_P(, MonkeyTour,
                         testing::ValuesIn(Outings({{KestravaMobile, 0},
                                                    {Kestrava, 1},
                                                    {LumoraMobile, 2},
                                                    {LumoraMobile, 3, true},
                                                    {Lumora, 4},
                                                    {OrmundSales, 5}})),
                         testing::PrintToStringParamName());

}  // namespace
