// uses: support
// What the frames of each game's script cost, in processor time of the thread that runs the game. The goal
// for every keno and poker scene: none over 16.7 ms, at 1280 x 720 and 1920 x 1080 on one core (taskset -c 0)
// and at 2560 x 1440 on four.
#include <CLI/CLI.hpp>

#include "engine/Log.h"
#include "support/GameScript.h"

namespace {

constexpr float slowFrame = 8;

void ListSlowFrames(const std::vector<GameScript::Frame>& frames) {
    for (size_t index = 0; index < frames.size(); ++index)
        if (const auto& [milliseconds, nextShot] = frames[index]; milliseconds > slowFrame)
            fmt::print(stderr, "frame {} of {}: {:.1f} ms, before {}\n", index, frames.size(), milliseconds,
                       nextShot.empty() ? "the end" : "shot " + nextShot);
}

// Every run has the same frames, but other programs slow down different ones each time, so the least time of
// each frame counts.
std::vector<GameScript::Frame> Time(const std::string& scene, GameScript::Size size, int runs) {
    std::vector<GameScript::Frame> frames = GameScript::Time(scene, size);
    while (--runs > 0) {
        const std::vector<GameScript::Frame> again = GameScript::Time(scene, size);
        if (again.size() != frames.size()) throw std::runtime_error("its runs differ");
        for (size_t index = 0; index < frames.size(); ++index)
            frames[index].milliseconds = std::min(frames[index].milliseconds, again[index].milliseconds);
    }
    return frames;
}

void Measure(const std::string& scene, GameScript::Size size, int runs, bool listsSlowFrames) {
    std::vector<GameScript::Frame> frames = Time(scene, size, runs);
    if (frames.empty()) throw std::runtime_error("its script plays no frame");
    if (listsSlowFrames) ListSlowFrames(frames);
    std::ranges::sort(frames, {}, &GameScript::Frame::milliseconds);
    fmt::print("{{\"scene\": \"{}\", \"p99_ms\": {:.2f}, \"slowest_ms\": {:.2f}}}\n", scene,
               frames[frames.size() * 99 / 100].milliseconds, frames.back().milliseconds);
    std::fflush(stdout);
}

}  // namespace

int main(int count, char** words) {
    std::vector<std::string> scenes = GameScript::All();
    std::vector<int> size{1280, 720};
    int runs = 1;
    bool listsSlowFrames = false;
    CLI::App options("Plays a scene's script with every frame drawn, and prints what the frames cost.");
    options.add_option("SCENE", scenes, "All of them unless given")->check(CLI::IsMember(GameScript::All()));
    options.add_option("--size", size, "Window size")->delimiter('x')->expected(2)->option_text("1280x720");
    options.add_option("--runs", runs, "Runs of each script; the least time of each frame counts");
    options.add_flag("--slow", listsSlowFrames, "Lists each frame over 8 ms, with the shot that follows it");
    CLI11_PARSE(options, count, words);

    engine::log::SetPrintedLevel(engine::log::Level::Error);
    int exitCode = 0;
    for (const std::string& scene : scenes) {
        try {
            Measure(scene, {size[0], size[1]}, runs, listsSlowFrames);
        } catch (const std::exception& error) {
            fmt::print(stderr, "game_frames: {}: {}\n", scene, error.what());
            exitCode = 1;
        }
    }
    return exitCode;
}
