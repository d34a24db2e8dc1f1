#include "app/CommandLine.h"

#include <CLI/CLI.hpp>
#include <SDL.h>

namespace casino {

namespace fs = std::filesystem;

namespace {

// Where the system keeps what apps remember for their user.
fs::path UserFolder(const App::Build& build) {
    const std::unique_ptr<char, decltype(&SDL_free)> folder(SDL_GetPrefPath("Corvane", build.dataFolder),
                                                            SDL_free);
    if (!folder) throw std::runtime_error("There is no folder to keep data in; name one with --data");
    return fs::path(folder.get()).parent_path();  // without the slash at its end
}

}  // namespace

fs::path CommandLine::Home() { return fs::read_symlink("/proc/self/exe").parent_path().parent_path(); }

std::variant<CommandLine, int> CommandLine::Read(int count, char** words) {
    CommandLine read;
    std::vector<int> size;
    std::string app = App::BuildOf(read.app).option, lobby;
    std::map<std::string, App::AppType> apps;
    for (const App::Build& build : App::Builds()) apps[build.option] = build.type;
    CLI::App parser("A casino for virtual credits", "casino");
    parser.option_defaults()->take_last();
    parser.add_option("--app", app, "Which of the builds to run")
        ->check(CLI::IsMember(apps))
        ->capture_default_str();
    parser.add_option("--lobby", lobby, "The poker phone's other lobby, held upright")
        ->check(CLI::IsMember({"redesigned"}));
    parser.add_option("--scene", read.scene, "Open this scene, not the start-up scene")->type_name("NAME");
    parser
        .add_option("--script", read.script,
                    "Play a script without a window, faster than real time; "
                    "the service has to be on this machine")
        ->type_name("FILE");
    parser.add_option("--seed", read.seed, "The seed for the random numbers of a script")
        ->type_name("N")
        ->capture_default_str()
        ->needs("--script");
    parser
        .add_flag("--simulated-time", read.simulatesTime,
                  "Let a script wait for every reply of a local service, so that its run repeats")
        ->needs("--script");
    parser
        .add_option("--data", read.data,
                    "Keep the app's data here; without this, a script keeps it in memory only")
        ->type_name("FOLDER");
    parser.add_option("--settings", read.settings, "Use another settings.json")->type_name("FILE");
    parser.add_option("--size", size, "Size of the window")
        ->delimiter('x')
        ->expected(2)
        ->check(CLI::Range(1, 1 << 14))
        ->multi_option_policy(CLI::MultiOptionPolicy::Throw)
        ->option_text("1280x720");
    parser.add_flag("--notch", read.hasNotch,
                    "Act as a phone with a notch; F6 moves the notch to the other side");
    parser.add_option("--open", read.link, "Start the app as if by a link with this address")
        ->type_name("URL");
    try {
        parser.parse(count, words);
        if (read.hasNotch && (!App::IsMobile(apps.at(app)) || !lobby.empty()))
            throw CLI::ValidationError("--notch", "only a phone that is held sideways has one");
        if (!lobby.empty() && !App::IsLumoraMobile(apps.at(app)))
            throw CLI::ValidationError("--lobby", "only --app poker has another lobby");
    } catch (const CLI::ParseError& error) {
        return parser.exit(error) == 0 ? 0 : 2;
    }
    read.app = apps.at(app);
    read.usesRedesignedLobby = !lobby.empty();
    const App::Build& build = App::BuildOf(read.app);
    read.isSizeGiven = !size.empty();
    // Phones with a notch are longer: 19.5 to 9.
    if (size.empty()) size = {read.hasNotch ? build.width * 39 / 32 : build.width, build.height};
    read.width = size[0];
    read.height = size[1];
    // This is the size for a table; the upright lobby swaps width and height.
    if (read.usesRedesignedLobby && read.width < read.height) std::swap(read.width, read.height);
    if (read.settings.empty()) read.settings = Home() / "settings.json";
    if (read.data.empty() && read.script.empty()) {
        read.data = UserFolder(build);
        // A copy of the app that runs beside another is a device of its own.
        read.hasFolderForEachCopy = true;
    }
    return read;
}

}  // namespace casino
