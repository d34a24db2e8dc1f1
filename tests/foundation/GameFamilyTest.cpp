#include <gtest/gtest.h>

#include "engine/EnumName.h"
#include "engine/Log.h"
#include "foundation/catalogue/GameFamily.h"

using namespace casino;

TEST(GameFamily, KeepsItsNumbers) {
    EXPECT_EQ(static_cast<int>(GameFamily::F0SF1), 0);
    EXPECT_EQ(static_cast<int>(GameFamily::F0SF0), 41);
    EXPECT_EQ(static_cast<int>(GameFamily::F204SF5), 125);
    EXPECT_EQ(engine::EnumName(static_cast<GameFamily>(gameFamilyCount - 1)), "F8SF13");
}

TEST(GameFamily, HasABaseGame) {
    EXPECT_EQ(GetGameType(GameFamily::F0SF0), GameType::Jacks);
    EXPECT_EQ(GetGameType(GameFamily::F3SF10), GameType::DoubleBonus);
    EXPECT_EQ(GetGameType(GameFamily::F17112SF2), GameType::TripleBonus);
    EXPECT_EQ(GetGameType(GameFamily::F7SF2_400800), GameType::TripleDoubleBonus);
    EXPECT_EQ(GetGameType(GameFamily::F1810SF4), GameType::DeucesWildBonus);
    EXPECT_EQ(GetGameType(GameFamily::F8SF13), GameType::JokerPoker);

    engine::log::Clear();
    EXPECT_EQ(GetGameType(static_cast<GameFamily>(-1)), GameType::None);
    EXPECT_EQ(GetGameType(static_cast<GameFamily>(gameFamilyCount)), GameType::None);
    EXPECT_EQ(engine::log::ErrorCount(), 2);
    EXPECT_TRUE(engine::log::Contains("Game family: 197 not added to type check"));
}
