// Every poker scene shows what its full bet returns. All its percentages must be plausible, and one of them
// is worked out anew: so a feature that its test player does not weigh is noticed, and so is a stale file.
#include <gmock/gmock.h>

#include "poker/framework/pays/StoredReturns.h"
#include "support/GameScene.h"
#include "support/PokerPlayer.h"
#include "support/SmallApp.h"

namespace casino::poker {
namespace {

std::vector<std::string> PokerScenes() {
    std::vector<std::string> names;
    for (const GameScene& scene : GameScene::All())
        if (scene.kind == "poker") names.push_back(scene.name);
    return names;
}

class Returns : public testing::TestWithParam<std::string> {};

TEST_P(Returns, ShownAreThoseOfTheFullBet) {
    const std::string& scene = GetParam();
    SCOPED_TRACE("once its test player weighs the feature: returns " + scene + " --store");
    SmallApp app;
    for (const auto& bundle : std::filesystem::directory_iterator(BuildPath("bundles")))
        if (bundle.path().extension() == ".zip") engine::TheContent().Mount(bundle.path().stem(), bundle);
    app.driver.Open(scene);
    const auto player = GamePlayer::ForOpenScene([] { engine::TheEngine().Frame(1, false); });
    player->Prepare({});

    const StoredReturns stored = ReadStoredReturns(scene);
    const std::vector<Paytable*> tables = PokerPlayer::OfferedTables();
    for (const Paytable* table : tables) {
        const std::string family(engine::EnumName(table->family));
        EXPECT_NEAR(PokerPlayer::ShownReturnOf(*table), 0.975, 0.05) << family;
        EXPECT_TRUE(stored.empty() || stored.contains(family)) << family << " has no stored percentage";
    }

    // The scenes of a game each take another one.
    const Paytable& sample =
        *tables[std::accumulate(scene.begin(), scene.end(), size_t{0}) * 7 % tables.size()];
    const std::string family(engine::EnumName(sample.family));
    player->Prepare({.bet = GamePlayer::Stake::max, .paytable = family});
    EXPECT_NEAR(dynamic_cast<PokerPlayer&>(*player).WorkOutReturn(), PokerPlayer::ShownReturnOf(sample),
                0.0001)
        << family;
}

INSTANTIATE_TEST_SUITE_P(, Returns, testing::ValuesIn(PokerScenes()),
                         [](const auto& info) { return info.param; });

}  // namespace
}  // namespace casino::poker
