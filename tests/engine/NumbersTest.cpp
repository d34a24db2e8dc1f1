// Money, rounding and chance: what every pay and every draw rests on.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/Numbers.h"
#include "engine/core/Random.h"

using namespace engine;

namespace {

constexpr int least = std::numeric_limits<int>::min(), most = std::numeric_limits<int>::max();

TEST(Numbers, MoneyRoundsHalvesToEvenAndNeverWraps) {
    const std::pair<double, int> cases[] = {{0.5, 0},  {1.5, 2},   {2.5, 2},    {2.51, 3},
                                            {-0.5, 0}, {-1.5, -2}, {3e9, most}, {-3e9, least}};
    for (const auto& [amount, rounded] : cases) EXPECT_EQ(RoundToMoney(amount), rounded) << amount;
    EXPECT_EQ(ToMoney(int64_t{most} + 1), most);
    EXPECT_EQ(ToMoney(int64_t{least} - 1), least);
}

TEST(Numbers, PeopleReadGroupedDigits) {
    const std::pair<int64_t, const char*> cases[] = {
        {0, "0"}, {999, "999"}, {-999, "-999"}, {1000, "1,000"}, {-1234567, "-1,234,567"}};
    for (const auto& [number, text] : cases) EXPECT_EQ(Grouped(number), text);
}

TEST(Random, SpreadsEvenlyBelowItsUpperEnd) {
    Random random(3), again(3);
    int counts[6] = {};
    for (int time = 0; time < 60'000; ++time) {
        const int side = random.Range(-2, 4);
        ASSERT_TRUE(side >= -2 && side < 4);
        ++counts[side + 2];
        EXPECT_EQ(again.Range(-2, 4), side);
    }
    // Five standard deviations.
    for (const int count : counts) EXPECT_NEAR(count, 10'000, 460);
    EXPECT_EQ(random.Range(5, 5), 5);
    EXPECT_LT(random.Range(least, most), most);
}

TEST(Random, NoRunRepeatsTheOutcomesOfAnother) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");  // each child process then starts from the beginning
    std::set<std::string> outcomes;
    const auto isNoted = testing::Truly([&](const std::string& outcome) {
        outcomes.insert(outcome);
        return true;
    });
    for (int run = 0; run < 2; ++run)
        EXPECT_EXIT((std::fprintf(stderr, "%d", TheRandom().Range(0, most)), std::_Exit(0)),
                    testing::ExitedWithCode(0), isNoted);
    EXPECT_EQ(outcomes.size(), 2u) << "players could foresee every draw";
}

}  // namespace
