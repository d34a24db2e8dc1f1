// uses: engine
#include <CLI/CLI.hpp>

#include "engine/content/BundlePacker.h"

int main(int count, char** words) try {
    std::filesystem::path content, output;
    CLI::App options("Packs the content folders into the bundles that the app mounts or downloads.");
    options.add_option("CONTENT_FOLDER", content)->required()->check(CLI::ExistingDirectory);
    options.add_option("OUTPUT_FOLDER", output)->required();
    CLI11_PARSE(options, count, words);
    engine::PackBundles(content, output);
    return 0;
} catch (const std::exception& error) {
    fmt::print(stderr, "pack: {}\n", error.what());
    return 1;
}
