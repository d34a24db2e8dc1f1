// uses: support
// The exact return of poker under best play, one line of JSON for each pay table:
//     returns F0SF0 F9SF0            built-in tables
//     returns Zephrin_3H             all that a scene offers, at the full bet, as its test player works them
//     returns Zephrin_3H --store     the same, and the scene shows them from now on
#include <CLI/CLI.hpp>
#include <nlohmann/json.hpp>

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/content/Content.h"
#include "engine/play/Driver.h"
#include "poker/framework/pays/StoredReturns.h"
#include "poker/paytables/ExactReturn.h"
#include "poker/paytables/PaytableValues.h"
#include "support/GameScene.h"
#include "support/Paths.h"
#include "support/PokerPlayer.h"

namespace {

namespace poker = casino::poker;
using Clock = std::chrono::steady_clock;

void PrintFamily(casino::GameFamily family) {
    const Clock::time_point start = Clock::now();
    const double share = poker::ExactReturn(family);
    const std::chrono::duration<double> taken = Clock::now() - start;
    fmt::print("{{\"family\": \"{}\", \"return\": {:.6f}, \"seconds\": {:.3f}}}\n", engine::EnumName(family),
               share, taken.count());
}

poker::StoredReturns PrintScene(const GameScene& scene, const std::vector<std::string>& only) {
    if (scene.kind != "poker") throw std::runtime_error(scene.name + " is no poker game");
    engine::Driver driver;
    driver.Open(scene.name);
    driver.Wait(1);
    const auto player = GamePlayer::ForOpenScene([] { engine::TheEngine().Frame(1, false); });
    poker::StoredReturns returns;
    for (const poker::Paytable* table : PokerPlayer::OfferedTables()) {
        const std::string family(engine::EnumName(table->family));
        if (!only.empty() && !std::ranges::count(only, family)) continue;
        player->Prepare({.bet = GamePlayer::Stake::max, .paytable = family});
        const double share = dynamic_cast<PokerPlayer&>(*player).WorkOutReturn();
        if (engine::log::ErrorCount() > 0) throw std::runtime_error("the game failed");
        returns[family] = poker::AsPercentage(share);
        fmt::print("{{\"scene\": \"{}\", \"paytable\": \"{}\", \"return\": {:.6f}, \"shown\": {:.4f}}}\n",
                   scene.name, family, share, PokerPlayer::ShownReturnOf(*table));
    }
    return returns;
}

void Store(const std::string& scene, const poker::StoredReturns& returns) {
    const std::filesystem::path file =
        BundleSource(engine::TheContent().BundleOf("scenes/" + scene + ".xml")) /
        poker::StoredReturnsPath(scene);
    std::filesystem::create_directories(file.parent_path());
    if (!(std::ofstream(file) << nlohmann::json(returns).dump(1) << std::endl))
        throw std::runtime_error(file.string() + " cannot be written");
}

}  // namespace

int main(int count, char** words) try {
    std::vector<std::string> names, only;
    bool stores = false;
    CLI::App options("Prints the exact return of pay tables under best play.");
    options.add_option("NAME", names, "a family such as F0SF0, or a poker scene")->required();
    auto* store =
        options.add_flag("--store", stores, "writes a scene's percentages into its bundle's source");
    options.add_option("--paytable", only, "only these of a scene's tables")->excludes(store);
    CLI11_PARSE(options, count, words);

    engine::log::SetPrintedLevel(engine::log::Level::Error);
    engine::Engine engine({.content = BuildPath("content")});
    engine::TheContent().MountAllAtHome();
    for (const std::string& name : names) {
        if (const auto family = engine::EnumFromName<casino::GameFamily>(name)) {
            if (poker::GetPaytable(*family).empty()) throw std::runtime_error("no pay table called " + name);
            PrintFamily(*family);
        } else if (const auto returns = PrintScene(GameScene::Named(name), only); stores) {
            Store(name, returns);
        }
    }
    return 0;
} catch (const std::exception& error) {
    fmt::print(stderr, "returns: {}\n", error.what());
    return 1;
}
