// uses: support
// Plays the script of one game, and writes its pictures and its part of the page that tools/album makes.
#include <CLI/CLI.hpp>
#include <fmt/ranges.h>

#include "engine/Log.h"
#include "support/GameScript.h"

namespace {

namespace fs = std::filesystem;

std::string ForHtml(std::string_view text) {
    std::string escaped;
    for (const char letter : text)
        escaped += letter == '<'   ? "&lt;"
                   : letter == '&' ? "&amp;"
                   : letter == '"' ? "&quot;"
                                   : std::string(1, letter);
    return escaped;
}

void WriteSection(const fs::path& file, const std::string& scene, const GameScript::Result& result) {
    std::ofstream page(file);
    page << fmt::format("<h2 id=\"{0}\">{0}</h2>\n", ForHtml(scene));
    if (const std::string complaints = result.Complaints(); !complaints.empty())
        page << "<pre>" << ForHtml(complaints) << "</pre>\n";
    for (const auto& [name, faults] : result.shots)
        page << fmt::format(
            "<a class=\"{2}\" href=\"{0}/{1}.png\"><img loading=\"lazy\" src=\"{0}/{1}.png\">{1}</a>\n",
            ForHtml(scene), ForHtml(name), faults.empty() ? "shot" : "shot faulty");
}

}  // namespace

int main(int count, char** words) try {
    std::string scene;
    fs::path album;
    std::vector<int> size{0, 0};
    const std::vector<std::string> scenes = GameScript::All();
    const auto list = [&] {
        fmt::print("{}\n", fmt::join(scenes, "\n"));
        throw CLI::Success();
    };
    CLI::App options("Plays a scene's script, and writes its pictures to ALBUM/SCENE/.");
    options.add_flag_callback("--list", list, "Prints the scenes that have a script");
    options.add_option("SCENE", scene)->required()->check(CLI::IsMember(scenes));
    options.add_option("ALBUM", album)->required();
    options.add_option("--size", size, "Window size")->delimiter('x')->expected(2)->option_text("1280x720");
    CLI11_PARSE(options, count, words);

    engine::log::SetPrintedLevel(engine::log::Level::Warning);
    const fs::path folder = album / scene;
    fs::remove_all(folder);
    fs::create_directories(folder);
    const GameScript::Result result = GameScript::Play(scene, {size[0], size[1]}, folder);
    WriteSection(folder / "section.html", scene, result);
    const std::string complaints = result.Complaints();
    fmt::print("{}: {} pictures in {}{}\n{}", scene, result.shots.size(), folder.string(),
               complaints.empty() ? "" : ", FAILED", complaints);
    return complaints.empty() ? 0 : 1;
} catch (const std::exception& error) {
    fmt::print(stderr, "shots: {}\n", error.what());
    return 1;
}
