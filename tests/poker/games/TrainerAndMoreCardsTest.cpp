#include <gtest/gtest.h>

#include "foundation/Instance.h"
#include "poker/framework/PokerTable.h"
#include "poker/games/bonuses/hesparn/HesparnManager.h"
#include "poker/games/morecards/selvane/SelvaneDealingSystem.h"
#include "services/startup/StartUpObjects.h"

namespace casino::poker {
namespace {

TEST(TrainerAndMoreCards, ADealWithMagicCardsOrASplitIsDrawnWithoutAVerdict) {
    const std::pair<const char*, void (*)()> games[]{
        {"Hesparn_3H", [] { HesparnManager::instance->debugNumberOfMagics.Force(1); }},
        {"Selvane_3H", [] { Instance<SelvaneDealingSystem>()->forcedSplit.Force({}); }}};
    for (const auto& [scene, forceFeature] : games) {
        PokerTable table{PokerTable::Scene{scene}};
        DealingSystem::instance->Object().Add<FullGameResponder>();
        table.SetMode(GameMode::Training);
        int verdicts = 0;
        auto trainer = On<Message::CheckStopLightScenario>().Add([&](const auto&) {
            ++verdicts;
            Send<Message::ReallyDraw>();
        });

        table.BetFully();
        forceFeature();
        table.Deal("2s 5h 9c Jd");
        table.Draw();
        EXPECT_EQ(verdicts, 0) << scene;

        table.Bet(5);
        table.Deal("2s 5h 9c Jd");
        table.Draw();
        EXPECT_EQ(verdicts, 1) << scene;
        trainer.End();
    }
}

}  // namespace
}  // namespace casino::poker
