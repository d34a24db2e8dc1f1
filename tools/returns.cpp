// uses: support
// What pay tables return in the long run, one line of JSON for each:
//     returns Zephrin_3H         all pay tables of a poker scene, as its test player works them out: at the
//                                full bet, and at lower bets that are paid by numbers of their own
//     returns PokerTables        the built-in tables of poker under best play; F0SF0 is one of them
//     returns OneCreditTables    the same at a bet of one credit, where no top award is paid
//     returns KenoTables         the tables of keno for every number of spots, and what multiplies its wins
//     returns --list             the names that together cover everything
// The returns are kept: a scene's in its bundle, for the player to see, poker's in Returns.inc, the others
// beside their tests.
//     returns Zephrin_3H --check     prints only those that differ from what is kept, and then fails
//     returns Zephrin_3H --store     keeps them
#include <CLI/CLI.hpp>
#include <nlohmann/json.hpp>

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/content/Content.h"
#include "engine/play/Driver.h"
#include "foundation/Instance.h"
#include "keno/boards/ambrevo/round/AmbrevoKenoZP.h"
#include "keno/cards/psl/PSLKenoGame.h"
#include "keno/cards/zp/ZPKenoGame.h"
#include "keno/core/KenoPaytable.h"
#include "poker/framework/pays/StoredReturns.h"
#include "poker/paytables/ExactReturn.h"
#include "poker/paytables/PaytableLabels.h"
#include "poker/paytables/PaytableValues.h"
#include "support/GameScene.h"
#include "support/Paths.h"
#include "support/PokerPlayer.h"

namespace {

namespace poker = casino::poker;
using casino::GameFamily;

struct Return {
    std::string table;
    double share;  // of what is bet
    double kept;   // 0: none
};

void WriteFile(const std::filesystem::path& file, const std::string& text) {
    std::filesystem::create_directories(file.parent_path());
    if (!(std::ofstream(file) << text << std::flush))
        throw std::runtime_error(file.string() + " cannot be written");
}

void WriteJson(const std::filesystem::path& file, const std::vector<Return>& returns) {
    poker::StoredReturns stored;
    for (const Return& of : returns) stored[of.table] = std::round(of.share * 1e8) / 1e8;
    WriteFile(file, nlohmann::json(stored).dump(1) + "\n");
}

// For what no player is shown.
std::string KeptBesideTests(const std::string& name) {
    return SourcePath(name == "KenoTables" ? "tests/keno/core/returns.json"
                                           : "tests/poker/paytables/returns.json");
}

void FindKept(const std::string& name, std::vector<Return>& returns) {
    const auto kept = nlohmann::json::parse(std::ifstream(KeptBesideTests(name)), nullptr, false);
    for (Return& of : returns) of.kept = kept.is_object() ? kept.value(of.table, 0.0) : 0;
}

Return OfFamily(GameFamily family) {
    return {std::string(engine::EnumName(family)), poker::ExactReturn(family), poker::GetReturn(family)};
}

std::vector<GameFamily> PokerTables() {
    std::vector<GameFamily> families;
    for (int i = 0; i < casino::gameFamilyCount; ++i)
        if (const auto family = static_cast<GameFamily>(i); !poker::GetPaytable(family).empty())
            families.push_back(family);
    return families;
}

std::vector<Return> OfPokerTables() {
    std::vector<Return> returns;
    for (const GameFamily family : PokerTables()) returns.push_back(OfFamily(family));
    return returns;
}

std::vector<Return> AtOneCredit() {
    std::vector<Return> returns;
    for (const GameFamily family : PokerTables()) {
        const auto rows = poker::InTestingOrder(poker::GetPaytable(family));
        returns.push_back({std::string(engine::EnumName(family)),
                           poker::ExactReturn(rows, casino::GetGameType(family), 1), 0});
    }
    return returns;
}

void StorePokerTables(const std::vector<Return>& returns) {
    std::string lines =
        "// What each pay table returns under best play. `returns PokerTables --store` makes these lines.\n";
    for (const Return& of : returns) lines += fmt::format("{{{}, {:.8f}}},\n", of.table, of.share);
    WriteFile(SourcePath("src/poker/paytables/Returns.inc"), lines);
}

double WaysToChoose(int count, int from) {
    double ways = 1;
    for (int i = 0; i < count; ++i) ways = ways * (from - i) / (i + 1);
    return ways;
}

// Twenty of eighty numbers are drawn.
double AverageOverHits(int spots, const std::function<int(int hits)>& worth) {
    double sum = 0;
    for (int hits = 0; hits <= spots; ++hits)
        sum += worth(hits) * WaysToChoose(hits, 20) * WaysToChoose(spots - hits, 60);
    return sum / WaysToChoose(spots, 80);
}

std::vector<Return> OfKenoTables() {
    namespace keno = casino::keno;
    using keno::KenoPaytable;
    std::vector<Return> returns;
    for (int spots = 1; spots <= KenoPaytable::maxSpots; ++spots) {
        const auto add = [&](std::string_view table, const std::function<int(int hits)>& worth) {
            returns.push_back({fmt::format("{} {}", table, spots), AverageOverHits(spots, worth), 0});
        };
        for (int i = 0; !engine::EnumName(KenoPaytable::Key(i)).empty(); ++i) {
            const KenoPaytable& table = *keno::KenoPaytableValues::GetPaytable(KenoPaytable::Key(i));
            add(engine::EnumName(table.key), [&](int hits) { return table.GetWin(spots, hits); });
        }
        add("ZPKeno's multiplier",
            [&](int hits) { return keno::ZPKenoGame::GetNextGameMultiplier(spots, hits); });
    }
    constexpr auto weights = keno::AmbrevoKenoZP::multiplierDrawWeights;
    const int draws = std::reduce(weights.begin(), weights.end());
    double ambrevo = 0;
    for (int drawn = 0; drawn < draws; ++drawn) ambrevo += keno::AmbrevoKenoZP::MultiplierFor(drawn);
    returns.push_back({"Ambrevo's multiplier", ambrevo / draws, 0});
    engine::Driver().Open("PSLKeno");
    returns.push_back(
        {"PSLKeno's multiplier", casino::Instance<keno::PSLKenoGame>()->AverageMultiplier(), 0});
    return returns;
}

std::vector<Return> OfScene(const GameScene& scene, const std::vector<std::string>& only) {
    if (scene.kind != "poker") throw std::runtime_error(scene.name + " is not a poker game");
    engine::Driver driver;
    driver.Open(scene.name);
    driver.Wait(1);
    const auto made = GamePlayer::ForOpenScene([] { engine::TheEngine().Frame(1, false); });
    auto& player = dynamic_cast<PokerPlayer&>(*made);
    for (const std::string& name : only) player.Prepare({.paytable = name});  // fails if it is not offered
    const poker::StoredReturns stored = poker::ReadStoredReturns(scene.name);
    std::vector<Return> returns;
    const auto add = [&](const GamePlayer::Stake& stake, double builtIn) {
        if (!only.empty() && !std::ranges::count(only, stake.paytable)) return;
        player.Prepare(stake);
        std::string name = stake.paytable;
        for (const auto& [choice, value] : player.Choices()) name += fmt::format(" {} {}", choice, value);
        const double share = player.WorkOutReturn();
        if (engine::log::ErrorCount() > 0) throw std::runtime_error("the game failed");
        const auto own = stored.find(name);
        returns.push_back({name, share, own != stored.end() ? own->second : stored.empty() ? builtIn : 0});
    };
    for (const poker::Paytable* table : PokerPlayer::OfferedTables())
        add({.bet = GamePlayer::Stake::max, .paytable = std::string(engine::EnumName(table->family))},
            poker::GetReturn(table->useBonusFamily ? table->bonusFamily : table->family));
    for (const GamePlayer::Stake& stake : player.LowerStakes()) add(stake, 0);
    return returns;
}

void StoreScene(const std::string& scene, const std::vector<Return>& returns) {
    const std::string bundle = engine::TheContent().BundleOf("scenes/" + scene + ".xml");
    WriteJson(BundleSource(bundle) / poker::StoredReturnsPath(scene), returns);
}

// The end of an output line that reports a fault; empty when all is well.
std::string FaultOf(double share, double kept, bool isOffered) {
    // Compilers may differ in the last digits.
    if (!(std::abs(share - kept) < 1e-7)) return R"(, "fault": "not what is kept")";
    // No casino would offer poker that returns much less or more.
    constexpr double least = 0.925, most = 1.025;
    if (isOffered && !(share > least && share < most))
        return fmt::format(R"(, "fault": "not between {} and {}")", least, most);
    return "";
}

}  // namespace

int main(int count, char** words) try {
    std::vector<std::string> names, only;
    bool lists = false, checks = false, stores = false;
    CLI::App options("Works out what pay tables return in the long run.");
    options.add_option("NAME", names, "a name from --list, or a family such as F0SF0");
    options.add_flag("--list", lists, "prints the names that together cover everything");
    auto* check =
        options.add_flag("--check", checks, "fails, and names them, if any differ from what is kept");
    auto* store = options.add_flag("--store", stores, "keeps them in the source")->excludes(check);
    options.add_option("--paytable", only, "only these of a scene's tables")->excludes(store);
    options.callback([&] {
        if (!lists && names.empty()) throw CLI::RequiredError("NAME or --list");
    });
    CLI11_PARSE(options, count, words);

    if (lists) {
        fmt::print("PokerTables\nOneCreditTables\nKenoTables\n");
        for (const GameScene& scene : GameScene::All())
            if (scene.kind == "poker") fmt::print("{}\n", scene.name);
        return 0;
    }
    engine::log::SetPrintedLevel(engine::log::Level::Error);
    engine::Engine engine({.content = BuildPath("content")});
    engine::TheContent().MountAllAtHome();
    bool isAllKept = true;
    for (const std::string& name : names) {
        std::vector<Return> returns;
        if (name == "PokerTables") {
            returns = OfPokerTables();
            if (stores) StorePokerTables(returns);
        } else if (name == "OneCreditTables" || name == "KenoTables") {
            returns = name == "KenoTables" ? OfKenoTables() : AtOneCredit();
            if (stores) WriteJson(KeptBesideTests(name), returns);
            FindKept(name, returns);
        } else if (const auto family = engine::EnumFromName<GameFamily>(name)) {
            if (poker::GetPaytable(*family).empty()) throw std::runtime_error("no pay table called " + name);
            if (stores) throw std::runtime_error(name + " is stored with all others: use PokerTables");
            returns = {OfFamily(*family)};
        } else {
            returns = OfScene(GameScene::Named(name), only);
            if (stores) StoreScene(name, returns);
        }
        for (const auto& [table, share, kept] : returns) {
            const std::string fault = checks ? FaultOf(share, kept, !name.ends_with("Tables")) : "";
            isAllKept &= fault.empty();
            if (!checks || !fault.empty())
                fmt::print("{{\"of\": \"{}\", \"table\": \"{}\", \"return\": {:.8f}, \"kept\": {:.8f}{}}}\n",
                           name, table, share, kept, fault);
        }
    }
    return checks && !isAllKept;
} catch (const std::exception& error) {
    fmt::print(stderr, "returns: {}\n", error.what());
    return 1;
}
