// uses: app
#include <fstream>

#include <CLI/CLI.hpp>

#include "engine/EnumName.h"
#include "poker/games/changedcard/wintrebe/WintrebeTables.h"

int main(int count, char** words) try {
    std::filesystem::path folder;
    CLI::App options("Makes Wintrebe's maps of the best fifth card, one for each pay table.");
    options.add_option("OUTPUT_FOLDER", folder)->required();
    CLI11_PARSE(options, count, words);
    std::filesystem::create_directories(folder);
    for (const auto& table : casino::poker::WintrebeTable::All()) {
        std::ofstream file;
        file.exceptions(std::ios::failbit | std::ios::badbit);
        file.open(folder / fmt::format("{}.txt", engine::EnumName(table.family)), std::ios::binary);
        file << table.MakeMap() << std::flush;
    }
    return 0;
} catch (const std::exception& error) {
    fmt::print(stderr, "fifths: {}\n", error.what());
    return 1;
}
