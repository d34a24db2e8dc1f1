#include <gtest/gtest.h>

#include "engine/EnumName.h"

namespace {

enum class Suit : uint8_t { Clubs, Hearts = 3, Last = 255 };

TEST(EnumName, GoesBothWays) {
    EXPECT_EQ(engine::EnumName(Suit::Clubs), "Clubs");
    EXPECT_EQ(engine::EnumName(Suit::Last), "Last");
    EXPECT_EQ(engine::EnumName(static_cast<Suit>(1)), "");
    EXPECT_EQ(engine::EnumFromName<Suit>("Hearts"), Suit::Hearts);
    EXPECT_EQ(engine::EnumFromName<Suit>("Spades"), std::nullopt);
    EXPECT_EQ(engine::EnumFromName<Suit>(""), std::nullopt);
}

}  // namespace
