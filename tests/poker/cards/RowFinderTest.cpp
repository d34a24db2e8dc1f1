#include <vector>

#include <gtest/gtest.h>

#include "engine/EnumName.h"
#include "poker/cards/Codes.h"
#include "poker/cards/RowFinder.h"

namespace casino::poker {
namespace {

TEST(RowFinder, AgreesWithTheEvaluator) {
    engine::Random random(1);
    std::vector<Codes> hands(12'000);
    for (Codes& hand : hands) hand = RandomHand(random, 5);

    for (const Codes& wilds : {none, deuces, joker})
        for (int value = 0; value < categoryCount; ++value) {
            const auto category = static_cast<Category>(value);
            const bool isJorvask =
                category == PCAT_4KJV || category == PCAT_4K234JV || category == PCAT_4K5thruKJV;
            PCatNRV evaluator;
            RowFinder finder({category}, wilds);
            for (const Codes& hand : hands) {
                const HandTally tally = evaluator.Count(hand, wilds);
                if (isJorvask && tally.wilds) continue;
                ASSERT_EQ(finder.Find(std::span<const int, 5>(hand)) == 0,
                          evaluator.Satisfies(tally, category))
                    << engine::EnumName(category) << " of " << testing::PrintToString(hand);
            }
        }
}

TEST(RowFinder, TakesTheFirstRowThatHolds) {
    RowFinder finder({PCAT_FH, PCAT_VL_RedFlush, PCAT_3K, PCAT_2P}, noWilds);
    const auto Find = [&](const char* text) {
        const Codes hand = CodesOf(text);
        return finder.Find(std::span<const int, 5>(hand));
    };
    for (int again = 0; again < 2; ++again) {
        EXPECT_EQ(Find("7s 7h 7d Kc Kd"), 0u);
        EXPECT_EQ(Find("7d 7h 3d 3h Kd"), 1u);
        EXPECT_EQ(Find("7d 7h 3d 3h Ks"), 3u);
        EXPECT_EQ(Find("7d 7h 2d 3h Ks"), 4u);
    }
}

}  // namespace
}  // namespace casino::poker
