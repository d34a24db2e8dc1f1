// What holds for every game whose feature is a prize wheel.
#include <numeric>
#include <ranges>

#include <gtest/gtest.h>

#include "engine/core/Random.h"
#include "engine/store/Preferences.h"
#include "engine/store/SecretStore.h"
#include "foundation/DefaultAnswer.h"
#include "poker/features/wheel/SpinWheel.h"
#include "poker/framework/PokerTable.h"

namespace casino::poker {
namespace {

using engine::Driver;
using Manager = PokerTable::Manager;

struct WheelGame {
    std::string scene, wheel;
    std::string cards;                                  // the wheel spins when they are dealt and held
    std::vector<std::pair<std::string, int>> segments;  // the text of each, and its weight
};

void PrintTo(const WheelGame& game, std::ostream* out) { *out << game.scene; }

// clang-format off
const WheelGame wheelGames[]{
    {"Cindrel_3H", "Feature/Wheel", "7s 7h 7d 7c 9h",
     {{"500", 22}, {"200", 18}, {"1000", 9}, {"150", 8}, {"800", 9}, {"250", 26}, {"600", 7}, {"300", 20},
      {"400", 26}, {"2000", 3}, {"100", 5}}},
    {"Wexmoor_3H", "Feature/Wheel", "7s 7h 7d 7c 9h",
     {{"500", 18}, {"200", 11}, {"275", 8}, {"MINOR", 3}, {"250", 10}, {"600", 12}, {"375", 26}, {"750", 8},
      {"175", 10}, {"MAJOR", 1}, {"225", 9}}},
    {"CindrelDeluxe_3H", "Feature/Wheel", "7s 7h 7d 3c 9h",
     {{"10", 1}, {"50", 3}, {"100", 4}, {"3", 4}, {"50", 3}, {"10", 3}, {"5", 3}, {"10", 3}, {"100", 3},
      {"10", 3}, {"5", 3}}},
    {"Brastow_3H", "Feature/Wheel", "7s 7h 7d 9c 9h",
     {{"20X", 40}, {"1000", 1}, {"15X", 20}, {"18X", 1}, {"250", 2}, {"16X", 10}, {"19X", 1}, {"2000", 1},
      {"14X", 20}, {"17X", 1}, {"500", 1}}},
    {"Elvastra_3H", "Feature/Wheel", "Qs Qh Qd 9c 9h",
     {{"1300", 50}, {"1300", 50}, {"4000", 1}, {"1300", 50}, {"1300", 50}, {"1300", 50}, {"10,000", 2},
      {"1300", 50}}},
    {"Drelvin_3H", "BronzeWheel", "7s 7h 7d 3c 9h",
     {{"300", 1}, {"200", 2}, {"150", 3}, {"120", 5}, {"100", 6}, {"80", 7}, {"60", 9}, {"50", 10},
      {"40", 12}, {"30", 19}, {"20", 25}}},
};
// clang-format on

class WheelGames : public testing::TestWithParam<WheelGame> {
protected:
    void BeginRound() {
        Manager::SetGameSpeed(1, 0);
        table.BetFully();
        table.Deal(game.cards);
        table.Hold({0, 1, 2, 3, 4});
        table.PressDraw();
    }
    static bool IsAtRest() { return Manager::GetState() == GameStateType::WaitingForDeal; }

    const WheelGame& game = GetParam();
    PokerTable table{PokerTable::Scene{game.scene}};
};

TEST_P(WheelGames, TheSegmentsComeAsOftenAsTheirWeightsSay) {
    const SpinWheel& wheel = Driver::Get<SpinWheel>(game.wheel);
    std::vector<int> stops(game.segments.size());
    int spins = 0;
    while (spins < 4000) {
        const int before = spins;
        for (BeginRound(); !IsAtRest();) {
            const bool wasTurning = wheel.IsTurning();
            DefaultAnswer::Give();
            table.driver.Frame(2);
            if (!wasTurning || wheel.IsTurning()) continue;
            const int segment = wheel.SegmentUnderPointer();
            ASSERT_EQ(wheel.Object().Need(fmt::format("Prize{}", segment)).Need<engine::Label>().Text(),
                      game.segments.at(segment).first);
            ++stops[segment];
            ++spins;
        }
        ASSERT_GT(spins, before);
    }

    const auto weights = game.segments | std::views::values;
    const double total = std::reduce(weights.begin(), weights.end());
    double chiSquare = 0;
    for (size_t segment = 0; segment < stops.size(); ++segment) {
        const double expected = spins * weights[segment] / total;
        chiSquare += std::pow(stops[segment] - expected, 2) / expected;
    }
    EXPECT_LT(chiSquare, 36) << testing::PrintToString(stops);  // a fair wheel: once in 10,000 seeds
}

// No step of a visit is shorter than a frame, and a prompt stands for a frame before it is answered.
TEST_P(WheelGames, APlayerWhoLeavesAtAnyStepIsPaidAsOneWhoStays) {
    const SpinWheel* wheel = nullptr;
    int frames = 0, spins = 0;
    const auto playUntil = [&](const std::function<bool()>& leaves) {
        engine::ThePreferences().DeleteAll();
        engine::TheSecrets().DeleteAll();
        table.Open();
        wheel = &Driver::Get<SpinWheel>(game.wheel);
        engine::TheRandom().Seed(3);
        spins = 0;
        BeginRound();
        for (frames = 0; !IsAtRest() && !leaves(); ++frames) {
            const bool wasTurning = wheel->IsTurning();
            DefaultAnswer::Give();
            table.driver.Frame(0.25);
            spins += wasTurning && !wheel->IsTurning();
        }
        const int paid = table.Leave();
        EXPECT_TRUE(IsAtRest());
        return std::pair(paid, engine::TheRandom()());
    };

    // Further spins repeat the first, and a turning wheel is one step.
    std::vector<int> steps;
    bool wasTurning = false;
    const auto stayed = playUntil([&] {
        const bool turnsOn = std::exchange(wasTurning, wheel->IsTurning()) && wheel->IsTurning();
        if (!turnsOn && spins + wheel->IsTurning() < 2) steps.push_back(frames);
        return false;
    });
    ASSERT_GT(spins, 0);
    for (const int step : steps) EXPECT_EQ(playUntil([&] { return frames == step; }), stayed) << step;
}

INSTANTIATE_TEST_SUITE_P(, WheelGames, testing::ValuesIn(wheelGames),
                         [](const auto& game) { return game.param.scene; });

}  // namespace
}  // namespace casino::poker
