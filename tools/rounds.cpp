// uses: support
// Plays many rounds of any game by its own buttons, without drawing, and prints what they paid.
#include <CLI/CLI.hpp>
#include <nlohmann/json.hpp>

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/content/Content.h"
#include "engine/core/World.h"
#include "engine/play/Driver.h"
#include "foundation/widgets/ObjectPoolManager.h"
#include "support/GamePlayer.h"
#include "support/GameScene.h"
#include "support/Paths.h"
#include "support/PokerPlayer.h"
#include "webclient/RunningGame.h"

namespace {

using Json = nlohmann::ordered_json;

// Long frames: a whole draw fits into one, and so does the counting of a win.
constexpr double frameLength = 20;
// The player's credits before each round, so that no run of losses or wins meets a limit.
constexpr int credits = 1'000'000;

struct Order {
    std::string scene;
    GamePlayer::Stake stake;
    long count = 10'000;
    uint64_t seed = 1;
    bool worksOut = false;
};

// The return is the ratio of two sums; its error follows from how far each round is from that ratio.
class Tally {
public:
    void Add(const GamePlayer::Round& round) {
        const auto bet = static_cast<double>(round.bet), win = static_cast<double>(round.win);
        ++rounds;
        staked += round.bet;
        paid += round.win;
        betSquares += bet * bet;
        winSquares += win * win;
        products += bet * win;
    }
    double Return() const { return static_cast<double>(paid) / static_cast<double>(staked); }
    double StandardError() const {
        const double share = Return(),
                     squares = winSquares - 2 * share * products + share * share * betSquares;
        return std::sqrt(std::max(0.0, squares) * rounds / std::max(1.0, rounds - 1)) /
               static_cast<double>(staked);
    }

    int64_t staked = 0, paid = 0;

private:
    double rounds = 0, betSquares = 0, winSquares = 0, products = 0;
};

void Step() {
    engine::TheEngine().Frame(frameLength, false);
    if (engine::log::ErrorCount() > 0) throw std::runtime_error("the game failed");
}

// The objects in use, once the last sparks have gone: a pool may still grow with a rare win.
size_t CountObjects() {
    for (int frame = 0; frame < 3; ++frame) Step();
    const auto& pools = casino::ObjectPoolManager::instance;
    return engine::TheWorld().ObjectCount() - (pools ? pools->CountWaiting() : 0);
}

void List() {
    engine::Driver driver;
    for (const GameScene& scene : GameScene::All()) {
        driver.Open(scene.name);
        const casino::Game game =
            casino::RunningGame::instance ? casino::RunningGame::instance->GetGame() : casino::Game::Null;
        fmt::print("{}\n", Json{{"scene", scene.name}, {"game", NameOf(game)}, {"kind", scene.kind}}.dump());
    }
}

// 0.9954, and not 0.9953999999999999.
double Rounded(double share) { return std::round(share * 1e6) / 1e6; }

PokerPlayer& AsPoker(GamePlayer& player) {
    if (auto* poker = dynamic_cast<PokerPlayer*>(&player)) return *poker;
    throw std::runtime_error("that is for poker games only");
}

void ListTables(const Order& order) {
    engine::Driver driver;
    driver.Open(GameScene::Named(order.scene).name);
    driver.Wait(1);
    for (const auto* table : AsPoker(*GamePlayer::ForOpenScene(Step)).OfferedTables())
        fmt::print("{}\n", Json{{"paytable", engine::EnumName(table->family)},
                                {"shown", Rounded(PokerPlayer::ShownReturnOf(*table))}}
                               .dump());
}

void Play(const Order& order) {
    engine::Driver driver(order.seed);
    driver.Open(GameScene::Named(order.scene).name);
    driver.Wait(1);
    const auto player = GamePlayer::ForOpenScene(Step);
    player->SetCredits(credits);
    player->Prepare(order.stake);

    Json line{{"scene", order.scene}};
    if (const auto shown = player->ShownReturn()) line["shown"] = Rounded(*shown);
    if (order.worksOut) line["exact"] = Rounded(AsPoker(*player).WorkOutReturn());

    Tally tally;
    size_t objectsBefore = 0;
    const auto start = std::chrono::steady_clock::now();
    for (long round = 0; round < order.count; ++round) {
        player->SetCredits(credits);
        tally.Add(player->PlayRound());
        if (round == 0) objectsBefore = CountObjects();
    }
    const std::chrono::duration<double> taken = std::chrono::steady_clock::now() - start;

    for (const auto& [name, value] : player->Choices()) line[name] = value;
    line.update(Json{{"rounds", order.count},
                     {"staked", tally.staked},
                     {"paid", tally.paid},
                     {"return", tally.Return()},
                     {"error", tally.StandardError()},
                     {"rounds_per_second", std::lround(static_cast<double>(order.count) / taken.count())},
                     {"objects_before", objectsBefore},
                     {"objects_after", CountObjects()}});
    fmt::print("{}\n", line.dump());
}

}  // namespace

int main(int count, char** words) try {
    Order order;
    bool lists = false, listsTables = false;
    std::string bet = "1";
    const auto positive = CLI::Range(1, 1'000'000'000);
    CLI::App options("Plays many rounds of a game, and prints what they paid as one line of JSON.");
    auto* scene = options.add_option("SCENE", order.scene, "the game's scene");
    options.add_flag("--list", lists, "prints all game scenes, one line each")->excludes(scene);
    options.add_flag("--tables", listsTables, "prints the poker scene's pay tables, one line each")
        ->needs(scene);
    options
        .add_option("--picks,--marks", order.stake.picks,
                    "spots on each card; unless given, as many as a quick pick takes")
        ->check(positive);
    options
        .add_option("--bet", bet, "on each card, board or hand; max is the full stake with every bonus bet")
        ->check(positive | CLI::IsMember({"max"}))
        ->capture_default_str();
    options.add_option("--level", order.stake.level, "the level, in a game that is bet in levels")
        ->check(CLI::NonNegativeNumber);
    options.add_option("--side", order.stake.side, "the game's side bet, in credits")
        ->check(CLI::NonNegativeNumber);
    options.add_flag("--exact", order.worksOut, "also works out what this poker bet returns in the long run");
    options.add_option("--count", order.count, "rounds")->check(positive)->capture_default_str();
    options.add_option("--seed", order.seed)->check(CLI::NonNegativeNumber)->capture_default_str();
    options.add_option("--paytable", order.stake.paytable, "a family of poker pay tables, such as F0SF0");
    options.callback([&] {
        if (!lists && order.scene.empty()) throw CLI::RequiredError("SCENE or --list");
    });
    CLI11_PARSE(options, count, words);
    order.stake.bet = bet == "max" ? GamePlayer::Stake::max : std::stoi(bet);

    engine::log::SetPrintedLevel(engine::log::Level::Error);
    engine::Engine engine({.content = BuildPath("content")});
    engine::TheContent().MountAllAtHome();
    lists ? List() : listsTables ? ListTables(order) : Play(order);
    return 0;
} catch (const std::exception& error) {
    fmt::print(stderr, "rounds: {}\n", error.what());
    return 1;
}
