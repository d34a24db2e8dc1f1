#include <gtest/gtest.h>

#include "poker/framework/PokerTable.h"

namespace casino::poker {
namespace {

// With nothing to draw, a game that waits for a card, a win or a clip would wait for ever.
TEST(AllCardsHeld, TheRoundEndsAtEverySpeedWithAWinAndWithout) {
    for (const char* scene :
         {"KellmarDraw_100H", "Jorvask_3H", "Jorvask100_100H", "Yarrowen_5H", "BlackJack_3H", "Obrelle_3H",
          "Ostrevan_3H", "OstrevanJackpots_3H", "Tolvane_3H"}) {
        SCOPED_TRACE(scene);
        PokerTable table(PokerTable::Scene{scene});
        table.BetFully();
        for (int speed = 0; speed < 4; ++speed) {
            for (const auto& [cards, wins] : {std::pair{"2s 5h 8c Jd Kc", false}, {"7s 7h 7c 4d 3c", true}}) {
                table.PlayPat(cards);
                for (const auto& hand : DealingSystem::instance->Hands)
                    EXPECT_EQ(hand->GetDrawWinnings() > 0, wins);
            }
            table.driver.Tap("Speed");
        }
    }
}

}  // namespace
}  // namespace casino::poker
