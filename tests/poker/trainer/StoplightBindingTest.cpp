#include <gtest/gtest.h>

#include "engine/Log.h"
#include "poker/trainer/StoplightBinding.h"

using namespace casino;
using namespace casino::poker;

namespace {

constexpr std::array<int, holdCount> dark{};

std::array<int, holdCount> CheckRoyal(GameFamily family) {
    return StoplightBinding::CheckHand(family, 8, 9, 10, 11, 12);
}

TEST(StoplightBinding, KnowsWhichScalesHaveATrainer) {
    int count = 0;
    for (int i = 0; i < gameFamilyCount; ++i)
        count += StoplightBinding::HasStoplightFile(static_cast<GameFamily>(i));
    EXPECT_EQ(count, 113);

    EXPECT_EQ(StoplightBinding::GetGame(GameFamily::F8SF1), nullptr);
    EXPECT_EQ(CheckRoyal(GameFamily::F8SF1), dark);
    EXPECT_EQ(StoplightBinding::GetEV(GameFamily::F8SF1, 8, 9, 10, 11, 12), -1);
    EXPECT_EQ(StoplightBinding::GetEV(GameFamily::F0SF0, 8, 9, 10, 11, 12), 4000);
}

TEST(StoplightBinding, KeepsTheLastEngine) {
    ASSERT_TRUE(StoplightBinding::HasStoplightFile(GameFamily::F7SF2_400800));
    engine::log::Clear();
    EXPECT_NE(CheckRoyal(GameFamily::F7SF2_400800), dark);
    EXPECT_FALSE(StoplightBinding::HasStoplightFile(GameFamily::F8SF1));
    EXPECT_NE(CheckRoyal(GameFamily::F7SF2_400800), dark);
    EXPECT_FALSE(engine::log::Contains("RETRIEVING NEW GAME"));
    EXPECT_NE(CheckRoyal(GameFamily::F7SF2), dark);
    EXPECT_TRUE(engine::log::Contains("RETRIEVING NEW GAME"));
}

}  // namespace
