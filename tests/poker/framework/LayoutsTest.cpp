// Every ready layout of the table, with every number of hands that it is made for.
#include <gtest/gtest.h>

#include "engine/play/ScreenCheck.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/views/CardPicture.h"

namespace casino::poker {
namespace {

class Layouts : public testing::TestWithParam<std::tuple<const char*, int>> {};

TEST_P(Layouts, KeepStageAndBigWinOffTheCards) {
    const auto [layout, hands] = GetParam();
    PokerTable table(fmt::format(R"(families="F4SF0" layout="{}" hands="{}")", layout, hands));
    table.driver.Tap("BetOne");
    table.PlayPat("As Ah Ad Ac 3s");
    table.driver.Wait(1);
    EXPECT_EQ(engine::CheckScreen(table.driver), std::vector<std::string>{});
    for (const CardPicture* card : table.driver.Find("Scaler/Hands").GetAll<CardPicture>())
        for (const char* other : {"Scaler/Stage", "WinShow"})
            EXPECT_FALSE(card->Object().ScreenArea().Overlaps(table.driver.Find(other).ScreenArea()))
                << other << " overlaps " << card->Object().Path();
}

INSTANTIATE_TEST_SUITE_P(Table, Layouts,
                         testing::Combine(testing::Values("left", "top", "right", "wide"),
                                          testing::Values(3, 5, 10)),
                         [](const auto& info) {
                             return fmt::format("{}{}", std::get<0>(info.param), std::get<1>(info.param));
                         });

}  // namespace
}  // namespace casino::poker
