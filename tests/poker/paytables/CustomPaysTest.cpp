#include <set>

#include <gtest/gtest.h>

#include "engine/EnumName.h"
#include "poker/paytables/CustomPays.h"
#include "poker/paytables/PaytableLabels.h"
#include "poker/paytables/PaytableValues.h"

using namespace casino;
using namespace casino::poker;

TEST(PaytableLabels, NameEveryTable) {
    for (int i = 0; i < gameFamilyCount; ++i) {
        const auto family = static_cast<GameFamily>(i);
        const bool hasTable = !GetPaytable(family).empty();
        EXPECT_EQ(!GetHeading(family).empty(), hasTable) << engine::EnumName(family);
        EXPECT_EQ(!GetPercentage(family).empty(), hasTable) << engine::EnumName(family);
    }
    EXPECT_EQ(GetHeading(GameFamily::F0SF0), "9/6");
    EXPECT_EQ(GetHeading(GameFamily::F9SF0), "15/9/5/3/2");
    EXPECT_EQ(GetPercentage(GameFamily::F0SF0), "99.54");
}

TEST(CustomPays, OfferEachBaseGameFromTheBestTableDown) {
    std::set<GameType> types;
    for (const FamilyPaytable& group : StandardCustomPays()) {
        EXPECT_TRUE(types.insert(group.gameType).second);
        EXPECT_LE(group.paytables.size(), 12u);
        std::set<std::string> headers;
        double last = 200;
        for (const auto& [family, header, percentage] : group.paytables) {
            EXPECT_EQ(GetGameType(family), group.gameType) << engine::EnumName(family);
            EXPECT_TRUE(headers.insert(header).second) << header;
            EXPECT_LT(std::stod(percentage), last) << engine::EnumName(family);
            last = std::stod(percentage);
        }
    }
    EXPECT_EQ(types.size(), 10u);
}
