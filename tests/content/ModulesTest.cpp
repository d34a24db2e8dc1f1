// A file includes only from its own module and from those on earlier lines of the table.
#include <gtest/gtest.h>

#include "support/Paths.h"

namespace {

namespace fs = std::filesystem;

constexpr std::string_view modules[] = {
    "engine/",      "foundation/",      "webclient/",       "services/",      "panels/",
    "keno/core/",   "keno/features/",   "keno/single/",     "keno/cards/",    "keno/boards/",
    "poker/cards/", "poker/paytables/", "poker/framework/", "poker/trainer/", "poker/features/",
    "poker/games/", "ingame/",          "lobby/",           "app/",
};

size_t LineOf(std::string_view path) {
    return std::ranges::find_if(modules, [&](auto module) { return path.starts_with(module); }) - modules;
}

TEST(Modules, IncludeOnlyEarlierOnes) {
    for (const auto& entry : fs::recursive_directory_iterator(SourcePath("src"))) {
        if (!entry.is_regular_file() || entry.path().extension() == ".md") continue;
        const std::string path = entry.path().lexically_relative(SourcePath("src"));
        ASSERT_LT(LineOf(path), std::size(modules)) << path << " is in no module";
        std::ifstream file(entry.path());
        for (std::string line; std::getline(file, line);) {
            constexpr std::string_view include = "#include \"";
            if (!line.starts_with(include)) continue;
            const std::string included = line.substr(include.size());
            EXPECT_LE(LineOf(included), LineOf(path)) << path << ": " << line;
            EXPECT_FALSE(path.starts_with("poker/") && included.starts_with("keno/")) << path << ": " << line;
        }
    }
}

// The web client can be read from the connection to the service upwards: no two of its files need each other.
TEST(Modules, TheWebClientHasNoCircles) {
    std::map<std::string, std::set<std::string>> needs;  // by path, without the extension
    const auto nameOf = [](const fs::path& path) { return fs::path(path).replace_extension().string(); };
    for (const auto& entry : fs::recursive_directory_iterator(SourcePath("src/webclient"))) {
        if (!entry.is_regular_file()) continue;
        const std::string name = nameOf(entry.path().lexically_relative(SourcePath("src")));
        std::ifstream file(entry.path());
        for (std::string line; std::getline(file, line);)
            if (line.starts_with("#include \"webclient/"))
                if (const std::string needed = nameOf(line.substr(10, line.size() - 11)); needed != name)
                    needs[name].insert(needed);
    }
    const auto standsAlone = [&](const auto& file) {
        return std::ranges::none_of(file.second, [&](const auto& needed) { return needs.contains(needed); });
    };
    while (std::erase_if(needs, standsAlone) > 0) continue;
    for (const auto& [name, needed] : needs) ADD_FAILURE() << name << " is in a cycle, or depends on one";
}

}  // namespace
