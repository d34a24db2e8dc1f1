// uses: engine
#include <benchmark/benchmark.h>

#include "engine/content/Archive.h"
#include "engine/content/BundleCache.h"
#include "engine/content/Content.h"

namespace {

using namespace engine;

// 100 files of 50 KB that do not compress, like most pictures and sounds, and one text that does.
struct CachedBundle {
    std::filesystem::path folder = std::filesystem::temp_directory_path() / "bench-bundles";
    ContentHash hash;

    CachedBundle() {
        std::filesystem::create_directories(folder / "content/core");
        std::map<std::string, std::string> files;
        std::mt19937 random(1);
        for (int number = 0; number < 100; ++number) {
            std::string& picture = files[fmt::format("pictures/{}.png", number)];
            for (int count = 0; count < 50'000; ++count) picture += static_cast<char>(random());
        }
        std::string& scene = files["scenes/Game.xml"];
        for (int number = 0; scene.size() < 50'000; ++number)
            scene += fmt::format("<object name=\"Spot{}\" at=\"{} {}\"/>\n", number, random() % 1280,
                                 random() % 720);
        const std::string archive = MakeArchive(files);
        hash = ContentHash::Of(archive);
        BundleCache(folder / "cache").Store("game", hash, archive);
    }
    ~CachedBundle() { std::filesystem::remove_all(folder); }
};

void OpenAndRead(benchmark::State& state, bool isFirstInRun, const char* path) {
    const CachedBundle bundle;
    Content content(bundle.folder / "content");
    BundleCache cache(bundle.folder / "cache");
    cache.Open("game", bundle.hash);
    for (auto _ : state) {
        if (isFirstInRun) cache = BundleCache(bundle.folder / "cache");
        content.Mount("game", *cache.Open("game", bundle.hash));
        benchmark::DoNotOptimize(content.Read(path));
        content.Unmount("game");
    }
}

void Read(benchmark::State& state, const char* path) {
    const CachedBundle bundle;
    Content content(bundle.folder / "content");
    content.Mount("game", *BundleCache(bundle.folder / "cache").Open("game", bundle.hash));
    for (auto _ : state) benchmark::DoNotOptimize(content.Read(path));
}

BENCHMARK_CAPTURE(OpenAndRead, first_in_a_run, true, "pictures/50.png")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(OpenAndRead, again, false, "pictures/50.png")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Read, stored, "pictures/50.png")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Read, deflated, "scenes/Game.xml")->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
