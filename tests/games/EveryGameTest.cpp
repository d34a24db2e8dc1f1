// What holds for every game, whatever its rules: played in the real app by a member whose rounds are posted,
// at every speed and with every kind of interruption.
#include <ranges>

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/core/Random.h"
#include "engine/core/World.h"
#include "engine/scene/Scenes.h"
#include "engine/store/Preferences.h"
#include "engine/store/SecretStore.h"
#include "foundation/App.h"
#include "foundation/LocalTime.h"
#include "ingame/bigwin/CaptureScreenshot.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "services/GaffChecker.h"
#include "support/CarriedEntry.h"
#include "support/CasinoApp.h"
#include "support/GamePlayer.h"
#include "support/GameScene.h"
#include "webclient/APIInterface.h"
#include "webclient/Persistence.h"
#include "webclient/RoundBook.h"

namespace {

using engine::TheWorld;

// All that a game could leave behind.
struct Census {
    size_t objects = TheWorld().ObjectCount(), routines = TheWorld().routines.Count(),
           listeners = engine::HandlerCount();

    void ExpectNoMoreThan(const Census& before) const {
        EXPECT_LE(objects, before.objects);
        EXPECT_LE(routines, before.routines);
        EXPECT_LE(listeners, before.listeners);
    }
};

class EveryGame : public testing::TestWithParam<std::string> {
protected:
    // Keno has three, poker four with the instant one.
    static constexpr int speeds = 4;
    // A feature may have to be earned before it is played.
    static constexpr int mostRoundsToFeature = 3;

    explicit EveryGame(bool celebrates = true) : app(OptionsFor(celebrates)) {
        app.AwaitLobby();
        app.SignIn(CasinoApp::gold);
        EXPECT_EQ(casino::LocalTime::Text("%H:%M"), "12:00") << "whatever was tested before";
    }
    ~EveryGame() override { casino::GaffChecker::allowsAlways = false; }

    void SitDown(int bet, std::optional<int> seed = {}) {
        casino::GaffChecker::allowsAlways = false;
        app.Enter(GetParam());
        if (const auto* table = casino::poker::GameStateManagerBehaviour::GetActivePaytable())
            paytable = engine::EnumName(table->family);
        if (seed) Seed(*seed);
        player = GamePlayer::ForOpenScene([this] { Step(); });
        player->Prepare({.bet = bet});
    }
    void Seed(int seed) {
        for (engine::Random* random : {&engine::TheRandom(), &engine::TheDecorRandom(), &chance})
            random->Seed(seed);
    }
    void ForceFeature() {
        casino::GaffChecker::allowsAlways = true;
        player->ForceFeature();
    }

    // Frames of any length, as on a device that stutters. They also keep long features cheap.
    void Step() {
        app.driver.Frame(chance.Unit() < 0.3 ? engine::Driver::frameLength : 0.25 * chance.Unit());
        if (interrupts && !player->IsAtRest() && chance.Unit() < 0.1) Interrupt();
    }
    void Interrupt() {
        constexpr const char* buttons[] = {"Jam",  "Jam",         "Skip",   "Speed",
                                           "Info", "CloseButton", "BetOne", "BetMax"};
        PressIfPossible(buttons[chance.Range(0, std::size(buttons))]);
    }
    // Presses the first button that a finger can reach among those whose names begin with `name`.
    static bool PressIfPossible(std::string_view name) {
        for (const auto& outermost : TheWorld().Outermost())
            for (engine::SceneObject* object : outermost->FindAll(std::string(name) + "*"))
                if (auto* button = object->Get<engine::Button>();
                    button && engine::AimAt(*object).obstacle.empty()) {
                    button->Click();
                    return true;
                }
        return false;
    }
    void Pause(double seconds) {
        for (const double end = TheWorld().Now() + seconds; TheWorld().Now() < end;) Step();
    }
    void ClosePanels() {
        for (int open = 0; open < 3 && PressIfPossible("CloseButton"); ++open) Pause(0.5);
    }

    // Plays the round that has begun to its end, and looks out for the feature.
    GamePlayer::Round WatchRound(const std::function<void()>& onStep = [] {}) {
        hasSeenFeature = false;
        player->PlayUntil([&] {
            hasSeenFeature |= player->IsFeatureSeen();
            onStep();
            return false;
        });
        hasSeenFeature |= player->IsFeatureSeen();
        return player->FinishRound();
    }

    // What the member has won for the game's next rounds.
    std::string CarriedOver() const {
        const std::string member = std::to_string(casino::Persistence::Login().lmid);
        return CarriedEntry{GetParam(), paytable, member}.Get() + CarriedEntry{GetParam(), "", member}.Get();
    }

    // Returns the win.
    int64_t PlayAndCheckRound() {
        const std::string carried = CarriedOver();
        bool isBooked = false, hasBegun = false;
        player->BeginRound();
        const GamePlayer::Round round = WatchRound([&] {
            hasBegun |= casino::RoundBook::IsRoundOpen();
            isBooked |= hasBegun && !casino::RoundBook::IsRoundOpen();
            if (isBooked) return;
            EXPECT_EQ(CarriedOver(), carried) << "a kill would take back the bet, but not this";
        });
        roundsBegun += 1 + round.freeGames;
        EXPECT_GT(round.bet, 0);
        EXPECT_EQ(player->ShownWin(), round.win) << "the credits change by the shown win less the bet";
        EXPECT_EQ(player->ShownCredits(), player->Credits());
        if (isPosted) ExpectPosts(round);
        ClosePanels();
        return round.win;
    }

    void ExpectPosts(const GamePlayer::Round& round) {
        const auto book = app.service.Rounds(CasinoApp::gold.nickname);
        ASSERT_EQ(book.size(), roundsBegun) << "a round is one post, and so is each of its free games";
        int64_t bet = round.bet, won = 0, largestWin = 0;
        for (const auto& posted : book | std::views::drop(roundsBegun - 1 - round.freeGames)) {
            EXPECT_EQ(posted["bet"], std::exchange(bet, 0));
            const int64_t win = posted["win"];
            won += win;
            largestWin = std::max(largestWin, win);
        }
        EXPECT_EQ(won, round.win);
        EXPECT_EQ(book.back()["balance"], player->Credits());
        if (largestWin >= casino::APIInterface::GetScreenTotal()) ExpectCelebration();
    }

    // Only for the first big win, since a photograph is costly.
    void ExpectCelebration() {
        auto& camera = casino::CaptureScreenshot::instance;
        if (!camera) return;
        Pause(3.5);
        EXPECT_TRUE(PressIfPossible("CancelButton")) << "a big win is celebrated";
        EXPECT_NE(casino::Persistence::BigHitValidation(), nullptr) << "the service keeps its picture";
        camera = nullptr;
    }

    void PlayFeature() {
        for (int round = 0; round == 0 || !hasSeenFeature; ++round) {
            ASSERT_LE(round, mostRoundsToFeature) << "the feature does not come";
            ForceFeature();
            PlayAndCheckRound();
        }
    }

    void Leave() {
        if (!PressIfPossible("HomeBtn")) app.GoHome();
        app.AwaitLobby();
        player = nullptr;
        Pause(3);
    }

    static CasinoApp::Options OptionsFor(bool celebrates) {
        CasinoApp::Options options = CasinoApp::For(GetParam());
        options.bigWins = celebrates;
        return options;
    }

    CasinoApp app;
    const bool isPosted = CasinoApp::GameOf(GetParam()) != casino::Game::Null;
    engine::Random chance{1};
    std::unique_ptr<GamePlayer> player;
    std::string paytable;
    bool interrupts = false, hasSeenFeature = false;
    size_t roundsBegun = 0;
};

TEST_P(EveryGame, PaysAndPostsWhatItShowsAtEverySpeed) {
    enum { Nothing, Feature, GoodWin, TopWin };
    const struct {
        int forced;
        bool interrupts;
    } rounds[] = {{Nothing, false}, {Nothing, true}, {Feature, false},
                  {GoodWin, true},  {TopWin, true},  {Nothing, true}};

    SitDown(GamePlayer::Stake::max);
    for (int speed = 0; speed < speeds; ++speed) {
        for (const auto& round : rounds) {
            SCOPED_TRACE(fmt::format("round {}", roundsBegun + 1));
            if (round.forced == Feature) ForceFeature();
            if (round.forced == GoodWin) player->Force(GamePlayer::Win::Good);
            if (round.forced == TopWin) player->Force(GamePlayer::Win::Top);
            interrupts = round.interrupts;
            const int64_t win = PlayAndCheckRound();
            EXPECT_TRUE(win > 0 || round.forced < GoodWin) << "a forced win was not won";
            // In many games the good win has already brought the feature.
            if ((round.forced == Feature || round.forced == GoodWin) && !hasSeenFeature) PlayFeature();
            if (HasFailure()) return;
            if (chance.Unit() < 0.3 && (PressIfPossible("Info") || PressIfPossible("SeePays"))) Pause(0.5);
            ClosePanels();
        }
        PressIfPossible("Speed");
    }
}

TEST_P(EveryGame, LeavesNothingBehind) {
    // Pools fill in the first rounds; the same rounds once more must need nothing new.
    int64_t goodWin = 0;
    const auto playTheSameRounds = [&] {
        Seed(2);
        player->Prepare({});
        player->Reshuffle();
        player->Force(GamePlayer::Win::Good);
        goodWin = PlayAndCheckRound();
        for (int round = 0; round < 3; ++round) PlayAndCheckRound();
        Pause(5);
        return Census();
    };
    SitDown(1);
    playTheSameRounds();
    const Census atTable = playTheSameRounds();
    playTheSameRounds().ExpectNoMoreThan(atTable);
    const int64_t plainWin = goodWin;  // with whatever the rounds before it earn at any bet

    player->Prepare({.bet = GamePlayer::Stake::max});
    PlayFeature();
    // What the feature has won for later rounds is played out first.
    std::string owed;
    do {
        owed = CarriedOver();
        playTheSameRounds();
    } while (CarriedOver() != owed);
    EXPECT_EQ(goodWin, plainWin) << "the feature still adds something";
    Leave();

    const Census inLobby;
    for (const double seconds : {0.5 * chance.Unit(), 1 + 4 * chance.Unit(), 5 + 10 * chance.Unit()}) {
        SCOPED_TRACE(fmt::format("left after {:.2f} s", seconds));
        SitDown(1);
        PlayAndCheckRound();
        player->Force(GamePlayer::Win::Good);
        player->BeginRound();
        ++roundsBegun;
        Pause(seconds);
        Leave();
        Census().ExpectNoMoreThan(inLobby);
        if (isPosted) {
            EXPECT_EQ(app.service.Rounds(CasinoApp::gold.nickname).size(), roundsBegun)
                << "it is played to its end and booked";
        }
    }
}

// Every visit is the same: nothing is carried over, and the seed and the frames are the same.
class EveryGameLeft : public EveryGame {
protected:
    using Posts = std::vector<std::pair<int64_t, int64_t>>;  // bet and win
    struct Outcome {
        Posts posts;
        nlohmann::json stored;
        // Two rounds can pay the same by luck, but then leave the generator elsewhere.
        uint64_t nextChance = 0;
    };

    EveryGameLeft() : EveryGame(false) {}

    void SitDownAnew() {
        engine::ThePreferences().DeleteAll();
        engine::TheSecrets().DeleteAll();
        SitDown(GamePlayer::Stake::max, 3);
        EXPECT_EQ(player->Credits(), Balance());
        player->Reshuffle();
        player->ownChoices = 1;
    }
    void BeginFeature() {
        ForceFeature();
        postsBefore = app.service.Rounds(CasinoApp::gold.nickname).size();
        balanceBefore = Balance();
        player->BeginRound();
    }
    void ReachFeature(int ownChoices) {
        SitDownAnew();
        for (int round = 0; round < roundsBefore; ++round) {
            ForceFeature();
            player->PlayRound();
        }
        player->ownChoices = ownChoices;
        BeginFeature();
    }

    int64_t Balance() const { return app.service.Account(CasinoApp::gold.nickname)["balance"]; }
    // Since the feature's round began.
    Posts Posted() const {
        Posts posts;
        int64_t balance = balanceBefore;
        for (const auto book = app.service.Rounds(CasinoApp::gold.nickname);
             const auto& post : book | std::views::drop(postsBefore)) {
            posts.emplace_back(post["bet"], post["win"]);
            balance += posts.back().second - posts.back().first;
        }
        EXPECT_EQ(Balance(), balance);
        return posts;
    }

    // Credits, points and scores, which grow from visit to visit, and what only a player who stays has learnt.
    static bool IsOfTheAccount(std::string_view key) {
        constexpr std::string_view marks[] = {"_Credits",   "_credits",           "@", "LM_", "lobby",
                                              "DealsSince", "RoundsWithHeldCards"};
        return std::ranges::any_of(marks,
                                   [key](std::string_view mark) { return key.find(mark) != key.npos; });
    }
    // What the game's next visit would find.
    nlohmann::json StoredForNextRound() const {
        engine::ThePreferences().Save();
        auto stored = nlohmann::json::object();
        for (const auto& [name, value] : engine::StoreFile(app.DataFolder() / "preferences.db").TakeEntries())
            if (!IsOfTheAccount(name))
                stored[name] = std::visit([](const auto& kept) { return nlohmann::json(kept); }, *value);
        stored["carried over"] = CarriedOver();
        return stored;
    }
    Outcome LeaveAndLookBack() {
        Leave();
        return {Posted(), StoredForNextRound(), engine::TheRandom()()};
    }

    void ExpectTheSameWhenLeft(const Outcome& stayed, int ownChoices, int step) {
        SCOPED_TRACE(fmt::format("left at step {}, after {} choices", step, ownChoices));
        const Census inLobby;
        ReachFeature(ownChoices);
        player->PlayUntil([&] { return step-- <= 0; });
        EXPECT_FALSE(player->IsAtRest());
        const Outcome left = LeaveAndLookBack();
        EXPECT_EQ(left.posts, stayed.posts);
        EXPECT_EQ(nlohmann::json::diff(stayed.stored, left.stored).dump(), "[]");
        EXPECT_EQ(left.nextChance, stayed.nextChance) << "more or fewer random numbers were drawn";
        Census().ExpectNoMoreThan(inLobby);
    }

    int roundsBefore = 0;
    size_t postsBefore = 0;
    int64_t balanceBefore = 0;
};

TEST_P(EveryGameLeft, PaysItsFeatureAsToAPlayerWhoStays) {
    if (!isPosted) GTEST_SKIP() << "no catalogue leads to it, so it has no book";
    // The player makes the first choice, which most features need, and leaves the others to the defaults.
    int steps = 0, stepOfChoice = 0;
    for (SitDownAnew();; ++roundsBefore) {
        ASSERT_LT(roundsBefore, mostRoundsToFeature) << "the feature does not come";
        steps = stepOfChoice = 0;
        BeginFeature();
        WatchRound([&] {
            ++steps;
            if (player->ChoicesMade() == 0) stepOfChoice = steps;
        });
        if (hasSeenFeature) break;
    }
    const bool hasChosen = player->ChoicesMade() > 0;
    const int first = hasChosen ? stepOfChoice : 0;
    const Outcome stayed = LeaveAndLookBack();
    ASSERT_FALSE(stayed.posts.empty());
    for (const double part : {0.0, 0.3, 0.7})
        ExpectTheSameWhenLeft(stayed, 1, first + static_cast<int>(part * (steps - first)));
    if (!hasChosen) return;

    ReachFeature(0);
    player->FinishRound();
    ExpectTheSameWhenLeft(LeaveAndLookBack(), 0, stepOfChoice / 2);
}

std::vector<std::string> SceneNames() {
    std::vector<std::string> names;
    for (const GameScene& scene : GameScene::All()) names.push_back(scene.name);
    return names;
}

INSTANTIATE_TEST_SUITE_P(, EveryGame, testing::ValuesIn(SceneNames()),
                         [](const auto& scene) { return scene.param; });
INSTANTIATE_TEST_SUITE_P(, EveryGameLeft, testing::ValuesIn(SceneNames()),
                         [](const auto& scene) { return scene.param; });

}  // namespace
