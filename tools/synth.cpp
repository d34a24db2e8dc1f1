// uses: engine
// Makes the sounds of all bundles: synth SOURCE_FOLDER OUTPUT_FOLDER
// Reads SOURCE/.../BUNDLE/sounds/*.sound, writes OUTPUT/BUNDLE/sounds/CLIP.wav where that is missing or out
// of date, and removes the clips that no description makes any more.

#include <atomic>
#include <set>
#include <thread>

#include <CLI/CLI.hpp>

#include "engine/sound/Synthesizer.h"

namespace fs = std::filesystem;

namespace {

struct Job {
    engine::SoundRecipe recipe;
    fs::path output;
};

bool IsCurrent(const fs::path& output, const std::vector<fs::path>& sources) {
    std::error_code missing;
    const auto made = fs::last_write_time(output, missing);
    return !missing && std::ranges::all_of(
                           sources, [&](const fs::path& path) { return fs::last_write_time(path) < made; });
}

// Also removes what is left of clips that are gone.
void FindJobs(const fs::path& content, const fs::path& bundle, const fs::path& output,
              const fs::path& program, std::vector<Job>& jobs) {
    std::set<fs::path> expected;
    for (const auto& entry : fs::directory_iterator(bundle / "sounds")) {
        const fs::path kind = entry.path().extension();
        for (const char* recording : {".wav", ".ogg", ".mp3", ".flac"})
            if (strcasecmp(kind.c_str(), recording) == 0)
                throw std::runtime_error(fmt::format(
                    "{}: sounds are made from recipes (.sound), not from recordings", entry.path().string()));
        if (kind != ".sound") continue;
        auto file = engine::SoundFile::Read(content, bundle.lexically_relative(content).string(),
                                            entry.path().stem().string());
        file.sources.push_back(program);
        for (engine::SoundRecipe& recipe : file.recipes) {
            const fs::path clip = output / (recipe.name + ".wav");
            if (!expected.insert(clip).second)
                throw std::runtime_error(
                    fmt::format("{}: a second clip '{}'", entry.path().string(), recipe.name));
            if (!IsCurrent(clip, file.sources)) jobs.push_back({std::move(recipe), clip});
        }
    }
    fs::create_directories(output);
    for (const auto& entry : fs::directory_iterator(output))
        if (entry.path().extension() == ".wav" && !expected.contains(entry.path())) fs::remove(entry.path());
}

void Make(const Job& job) {
    const std::vector<std::byte> bytes = engine::EncodeWav(engine::Synthesize(job.recipe));
    // Under another name until it is whole: a build that is interrupted must not leave half a clip behind.
    const fs::path unfinished = fs::path(job.output).replace_extension(".part");
    std::ofstream file(unfinished, std::ios::binary);
    file.write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
    if (!file.flush()) throw std::runtime_error(fmt::format("{}: cannot be written", job.output.string()));
    file.close();
    fs::rename(unfinished, job.output);
}

void MakeAll(const std::vector<Job>& jobs) {
    std::atomic<size_t> next = 0;
    std::atomic<bool> failed = false;
    std::vector<std::jthread> workers;
    const auto work = [&] {
        for (size_t i = next++; i < jobs.size(); i = next++) {
            try {
                Make(jobs[i]);
            } catch (const std::exception& error) {
                fmt::print(stderr, "{}\n", error.what());
                failed = true;
            }
        }
    };
    for (unsigned i = 0; i < std::min(4u, std::thread::hardware_concurrency()); ++i)
        workers.emplace_back(work);
    workers.clear();
    if (failed) throw std::runtime_error("not all sounds could be made");
}

}  // namespace

int main(int count, char** words) {
    fs::path content, output;
    CLI::App options("Makes the sounds of all bundles from their descriptions.");
    options.add_option("SOURCE_FOLDER", content)->required()->check(CLI::ExistingDirectory);
    options.add_option("OUTPUT_FOLDER", output)->required();
    CLI11_PARSE(options, count, words);
    try {
        if (fs::exists(output) && fs::equivalent(content, output))
            throw std::runtime_error("the output needs a folder of its own");
        std::vector<Job> jobs;
        for (const auto& bundle : fs::recursive_directory_iterator(content))
            if (fs::is_directory(bundle.path() / "sounds"))
                FindJobs(content, bundle.path(), output / bundle.path().filename() / "sounds",
                         fs::canonical("/proc/self/exe"), jobs);
        MakeAll(jobs);
        if (!jobs.empty()) fmt::print("{} sounds made\n", jobs.size());
    } catch (const std::exception& error) {
        fmt::print(stderr, "synth: {}\n", error.what());
        return 1;
    }
}
