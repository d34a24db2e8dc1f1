// Every round of the single-card games pays what their rules say, worked out here from the balls that fell.
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/core/World.h"
#include "engine/play/Driver.h"
#include "engine/ui/Label.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoBoardValue.h"
#include "keno/core/KenoDrawAnimation.h"
#include "keno/core/KenoGameStateManager.h"
#include "keno/single/faldorn/FaldornKenoGame.h"
#include "keno/single/ways/ABRWayKenoBoardValue.h"
#include "support/GamePlayer.h"
#include "support/Paths.h"

namespace {

using namespace casino::keno;

struct Balls {
    std::vector<int> numbers;

    template <class Test>
    int Count(size_t from, size_t count, Test test) const {
        if (from + count > numbers.size()) throw std::runtime_error("too few balls fell");
        return static_cast<int>(std::ranges::count_if(std::span(numbers).subspan(from, count), test));
    }
    int Hits(size_t count, size_t from = 0) const {
        return Count(from, count, [](int number) { return KenoBoard::instance->IsChosenAHit(number); });
    }
    int Pay(size_t count, size_t from = 0) const {
        return PayFor(KenoBoard::instance->NumPicked(), Hits(count, from));
    }
    bool HitsWithLast() const { return Hits(1, 19) == 1; }
    int EggFactor(size_t count) const {
        const EggField& eggs = casino::Instance<FaldornKenoGame>()->GetEggs();
        EXPECT_EQ(eggs.Eggs().size(), 3u);
        for (const auto& egg : eggs.Eggs()) EXPECT_FALSE(KenoBoard::instance->IsChosenAHit(egg.number));
        const int hatched = Count(0, count, [&](int number) { return eggs.HasEgg(number); });
        return hatched == 3 ? 8 : hatched == 2 ? 4 : 1;
    }
    static int PayFor(int spots, int hits) {
        return KenoGameStateManager::instance->GetPaytable().GetWin(spots, hits);
    }
};

// At a bet of one credit.
struct Outcome {
    bool hasFeature;
    int win;
    size_t balls = 20;
};

Outcome Faldorn(const Balls& balls) { return {balls.EggFactor(20) > 1, balls.Pay(20) * balls.EggFactor(20)}; }

Outcome FaldornPlus(const Balls& balls) {
    if (balls.Pay(20) == 0 || balls.EggFactor(20) == 1) return {false, balls.Pay(20)};
    return {true, balls.Pay(23) * balls.EggFactor(23), 23};
}

Outcome Nesbryn(const Balls& balls) {
    return {balls.HitsWithLast(), balls.Pay(20) * (balls.HitsWithLast() ? 4 : 1)};
}

Outcome Zorvath(const Balls& balls) {
    return balls.HitsWithLast() ? Outcome{true, 3 * balls.Pay(23), 23} : Outcome{false, balls.Pay(20)};
}

Outcome Halvessa(const Balls& balls) {
    if (!balls.HitsWithLast() || balls.Pay(20) == 0) return {false, balls.Pay(20)};
    Outcome outcome{true, balls.Pay(20), 13 * 20};
    for (size_t game = 1; game <= 12; ++game) outcome.win += 2 * balls.Pay(20, 20 * game);
    return outcome;
}

// The player buys the balls whenever they pay on average.
Outcome Yselde(const Balls& balls) {
    if (balls.numbers.size() == 20) return {false, balls.Pay(20)};
    EXPECT_GE(balls.Hits(20), 2);
    return {true, balls.Pay(23), 23};
}

// At the highest bet, which plays every set of groups.
Outcome Ways(const Balls& balls) {
    Outcome outcome{true, 0};
    for (unsigned groups = 1; groups < 8; ++groups) {
        const auto isInWay = [&](int number) {
            const auto group =
                dynamic_cast<ABRWayKenoBoardValue*>(KenoBoard::instance->GetBoardValue(number))->GetGroup();
            return group && (groups >> *group & 1) != 0;
        };
        outcome.win += Balls::PayFor(std::popcount(groups) * KenoBoard::instance->NumPicked() / 3,
                                     balls.Count(0, 20, isInWay));
    }
    return outcome;
}

struct Rules {
    const char* scene;
    int picks, bet;
    Outcome (*outcomeOf)(const Balls&);
};

class FeatureRules : public testing::TestWithParam<Rules> {
protected:
    // The table beside the board, if it lists hits, shows the pays of the next round at a bet of one credit.
    static void ExpectPlainPays() {
        const engine::SceneObject* hits = engine::TheWorld().Find("Hits1");
        if (!hits) return;
        const int pay =
            Balls::PayFor(KenoBoard::instance->NumPicked(), std::stoi(hits->Need<engine::Label>().Text()));
        EXPECT_EQ(engine::Driver::Text("Win1"), std::to_string(pay));
    }
    static int CountShownBalls() {
        int count = 0;
        for (int number = 1; number <= KenoGame::highestNumber; ++number)
            count += KenoBoard::instance->GetBoardValue(number)->IsHit();
        return count;
    }
};

TEST_P(FeatureRules, HoldInEveryRound) {
    engine::Engine engine({.content = BuildPath("content")});
    engine::Driver driver;
    driver.Open(GetParam().scene);
    driver.Wait(1);
    const auto player = GamePlayer::ForOpenScene([&] { engine.Frame(20, false); });
    player->Prepare({.picks = GetParam().picks, .bet = GetParam().bet});
    Balls balls;
    KenoDrawAnimation::OnChosenDrawn.Add(KenoBoard::instance.Get(),
                                         [&](int number) { balls.numbers.push_back(number); });

    for (int round = 0, features = 0; features < 20; ++round) {
        ASSERT_LT(round, 2000) << "the feature comes too seldom";
        balls.numbers.clear();
        const int64_t win = player->PlayRound().win;
        const Outcome outcome = GetParam().outcomeOf(balls);
        ASSERT_EQ(balls.numbers.size(), outcome.balls) << "round " << round;
        ASSERT_EQ(win, outcome.win) << "round " << round;
        if (outcome.balls == 23) {
            ASSERT_EQ(std::set(balls.numbers.begin(), balls.numbers.end()).size(), 23u)
                << "all come from one bag";
        }
        ASSERT_EQ(CountShownBalls(), outcome.balls == 23 ? 23 : 20)
            << "after free games, the paid draw is back";
        if (win == 0) ExpectPlainPays();
        features += outcome.hasFeature && outcome.win > 0;
    }
}

INSTANTIATE_TEST_SUITE_P(
    , FeatureRules,
    testing::Values(Rules{"FaldornKeno", 8, 1, Faldorn}, Rules{"FaldornPlusKeno", 8, 1, FaldornPlus},
                    Rules{"NesbrynKeno", 8, 1, Nesbryn}, Rules{"ZorvathKeno", 9, 1, Zorvath},
                    Rules{"HalvessaKeno", 7, 1, Halvessa}, Rules{"YseldeKeno", 8, 1, Yselde},
                    Rules{"AbrimoKeno", 6, 7, Ways}, Rules{"CendrowKeno", 9, 7, Ways}),
    [](const auto& rules) { return rules.param.scene; });

}  // namespace
