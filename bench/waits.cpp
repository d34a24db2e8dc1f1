// uses: support
// What the player waits for, in the processor's time: the start of each lobby, and the way from there to a
// table and home again. "slowest_ms" is the longest time for which the loading screen stood still.
#include <CLI/CLI.hpp>

#include "engine/Log.h"
#include "engine/core/World.h"
#include "engine/draw/Pictures.h"
#include "services/loading/Loader.h"
#include "support/CasinoApp.h"
#include "support/GameScript.h"
#include "support/ProcessorTime.h"

namespace {

double ProcessMilliseconds() { return ProcessorTime(CLOCK_PROCESS_CPUTIME_ID); }

// The latest change of scene, with the first frames of what it has led to.
class Wait {
public:
    // The start of the app counts as the first one, from `start` on.
    explicit Wait(double start) : last(ProcessMilliseconds()), milliseconds(last - start) {
        engine::TheWorld().Delay(nullptr, 0, engine::Driver::frameLength, [this] { OnFrame(); });
    }
    std::string Report(std::string_view what) const {
        return fmt::format(R"("{0}_ms": {1:.0f}, "{0}_slowest_ms": {2:.0f}, "{0}_megapixels": {3:.1f})", what,
                           milliseconds, slowest, static_cast<double>(pixels) / 1e6);
    }

private:
    void OnFrame() {
        constexpr int framesToSettle = 8;
        const double now = ProcessMilliseconds(), frame = now - std::exchange(last, now);
        const size_t made = engine::ThePictures().PixelsMade(),
                     drawn = made - std::exchange(madeBefore, made);
        if (casino::Loader::IsLoading()) {
            if (framesLeft == 0) milliseconds = slowest = 0, pixels = 0;
            framesLeft = framesToSettle;
        }
        if (framesLeft == 0) return;
        --framesLeft;
        milliseconds += frame;
        slowest = std::max(slowest, frame);
        pixels += drawn;
    }

    double last, milliseconds, slowest = 0;
    size_t madeBefore = 0, pixels = 0;
    int framesLeft = 1;
};

const std::map<std::string, CasinoApp::Options> lobbies{
    {"keno", {}},
    {"keno-tablet", {.app = casino::App::AppType::Kestrava}},
    {"partner", {.app = casino::App::AppType::OrmundSales}},
    {"poker", {.app = casino::App::AppType::LumoraMobile}},
    {"poker-tablet", {.app = casino::App::AppType::Lumora}},
    {"poker-upright", {.app = casino::App::AppType::LumoraMobile, .usesRedesignedLobby = true}},
};

std::string Measure(const std::string& place, const std::vector<int>& size) {
    const bool isLobby = lobbies.contains(place);
    CasinoApp::Options options = isLobby ? lobbies.at(place) : CasinoApp::For(place);
    if (!size.empty()) options.width = size[0], options.height = size[1];
    const double start = ProcessMilliseconds();
    CasinoApp app(options);
    app.driver.drawsAll = true;
    Wait wait(start);
    app.AwaitLobby();
    app.driver.Wait(1);
    if (isLobby) return wait.Report("start");
    if (CasinoApp::GameOf(place) == casino::Game::Null) return "\"open\": \"no lobby leads there\"";
    app.SignIn(CasinoApp::gold);
    app.driver.Wait(1);
    app.Enter(place);
    const std::string opening = wait.Report("open");
    app.GoHome();
    app.driver.Wait(1);
    return opening + ", " + wait.Report("home");
}

}  // namespace

int main(int count, char** words) {
    std::vector<std::string> places;
    for (const auto& [name, options] : lobbies) places.push_back(name);
    for (const std::string& scene : GameScript::All()) places.push_back(scene);
    std::vector<int> size;
    CLI::App options("Measures the start of lobbies, and the opening of game scenes and the way home.");
    options.add_option("PLACE", places, "All of them unless given")->check(CLI::IsMember(places));
    options.add_option("--size", size, "Screen size, such as 1920x1080")->delimiter('x')->expected(2);
    CLI11_PARSE(options, count, words);

    engine::log::SetPrintedLevel(engine::log::Level::Error);
    int exitCode = 0;
    for (const std::string& place : places) {
        try {
            fmt::print("{{\"place\": \"{}\", {}}}\n", place, Measure(place, size));
            std::fflush(stdout);
        } catch (const std::exception& error) {
            fmt::print(stderr, "waits: {}: {}\n", place, error.what());
            exitCode = 1;
        }
    }
    return exitCode;
}
