// uses: support
// What the frames of each game's script cost at 1280 x 720, in the processor's time. The goal for every keno
// and poker scene: 99 of 100 frames within 8 ms, and none over 33.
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

void Measure(const std::string& scene, bool listsSlowFrames) {
    std::vector<GameScript::Frame> frames = GameScript::Time(scene);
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
    bool listsSlowFrames = false;
    CLI::App options("Plays tests/games/SCENE.play with every frame drawn, and tells what the frames cost.");
    options.add_option("SCENE", scenes, "All of them unless given")->check(CLI::IsMember(GameScript::All()));
    options.add_flag("--slow", listsSlowFrames, "Lists each frame over 8 ms, with the shot that follows it");
    CLI11_PARSE(options, count, words);

    engine::log::SetPrintedLevel(engine::log::Level::Error);
    int exitCode = 0;
    for (const std::string& scene : scenes) {
        try {
            Measure(scene, listsSlowFrames);
        } catch (const std::exception& error) {
            fmt::print(stderr, "game_frames: {}: {}\n", scene, error.what());
            exitCode = 1;
        }
    }
    return exitCode;
}
