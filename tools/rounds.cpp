// uses: app
// Plays many rounds of a keno game through its real scene, without drawing, and prints what they paid:
//     rounds SCENE --picks N --bet N --count N --seed N
#include <chrono>
#include <cstdio>

#include <nlohmann/json.hpp>

#include "app/CommandLine.h"
#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/content/Content.h"
#include "engine/core/Random.h"
#include "engine/core/World.h"
#include "engine/play/Driver.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoBoardValue.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameStateManager.h"

using namespace casino::keno;

namespace {

struct Order {
    std::string scene;
    std::map<std::string, long> numbers{{"--picks", 10}, {"--bet", 1}, {"--count", 10'000}, {"--seed", 1}};
};

Order Read(int count, char** words) {
    Order order;
    for (int at = 1; at < count; ++at) {
        const auto number = order.numbers.find(words[at]);
        if (number == order.numbers.end())
            order.scene = words[at];
        else if (++at < count)
            number->second = std::strtol(words[at], nullptr, 10);
    }
    return order;
}

// Long frames: a whole draw fits into one, and so does the counting of a win.
constexpr double frameLength = 20;

// Once the last sparks have gone.
size_t CountObjects(engine::Engine& engine) {
    for (int frame = 0; frame < 3; ++frame) engine.Frame(frameLength, false);
    return engine::TheWorld().ObjectCount();
}

}  // namespace

int main(int count, char** words) try {
    const Order order = Read(count, words);
    if (order.scene.empty()) {
        std::fprintf(stderr, "rounds SCENE --picks N --bet N --count N --seed N\n");
        return 2;
    }
    engine::log::SetPrintedLevel(engine::log::Level::Error);
    engine::Engine engine({.content = casino::CommandLine::Home() / "content"});
    engine::TheContent().MountAllAtHome();
    engine::Driver driver(static_cast<uint64_t>(order.numbers.at("--seed")));
    driver.Open(order.scene);

    KenoGameStateManager& manager = *KenoGameStateManager::instance;
    KenoBettingSystem& bets = *KenoBettingSystem::instance;
    const long rounds = order.numbers.at("--count"), bet = order.numbers.at("--bet"),
               picks = order.numbers.at("--picks");
    bets.IncreaseBet(1);
    KenoBoard::instance->EraseAllPicks();
    for (long pick = 0; pick < picks; ++pick) KenoBoard::instance->GetRandomUnpickedValue().Pick(true, true);

    int64_t staked = 0, paid = 0;
    size_t objectsBefore = 0;
    const auto start = std::chrono::steady_clock::now();
    for (long round = 0; round < rounds; ++round) {
        while (bets.GetCurrentBet() != bet) bets.IncreaseBet(1);
        manager.SetCredits(1'000'000);
        if (!KenoGame::instance->CanStart())
            throw std::runtime_error("This game cannot be played with these picks and this bet");
        manager.SetState(KenoGameStateManager::GameState::Draw);
        staked += bets.GetTotalBet();
        while (!KenoGameStateManager::IsPicking()) engine.Frame(frameLength, false);
        const int won = KenoGame::instance->GetWinnings();
        paid += won;
        if (manager.GetCredits() != 1'000'000 - bets.GetTotalBet() + won)
            throw std::runtime_error("The credits are wrong after round " + std::to_string(round + 1));
        if (round == 0) objectsBefore = CountObjects(engine);
    }
    const double seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
    const nlohmann::ordered_json result{
        {"scene", order.scene},
        {"picks", picks},
        {"rounds", rounds},
        {"staked", staked},
        {"paid", paid},
        {"return", static_cast<double>(paid) / static_cast<double>(staked)},
        {"rounds_per_second", std::lround(static_cast<double>(rounds) / seconds)},
        {"objects_before", objectsBefore},
        {"objects_after", CountObjects(engine)}};
    std::puts(result.dump().c_str());
    return engine::log::ErrorCount() > 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
