// The operator's web service in small: to play against, and to test against.
#include <csignal>
#include <ctime>
#include <filesystem>
#include <string>

#include <CLI/CLI.hpp>
#include <fmt/format.h>
#include <malloc.h>
#include <sys/stat.h>
#include <unistd.h>

#include "BugTracker.h"
#include "Chat.h"
#include "Cloud.h"
#include "Club.h"
#include "Controls.h"
#include "Files.h"
#include "Lobby.h"
#include "MembersFolder.h"
#include "Rounds.h"
#include "Site.h"
#include "WebServer.h"
#include "Webhooks.h"

namespace {

struct Options {
    int port = 8461;
    std::filesystem::path data, bundles, settings = "service/settings.json";
    bool withParent = false, allowFaults = false, simulatesTime = false;
};

std::filesystem::path ProgramFolder() {
    return std::filesystem::read_symlink("/proc/self/exe").parent_path();
}

void Describe(CLI::App& commandLine, Options& options) {
    const auto folder = ProgramFolder();
    options.bundles = folder.parent_path() / "bundles";
    commandLine.option_defaults()->always_capture_default();
    commandLine.add_option("--port", options.port, "0 takes a free port")->check(CLI::Range(0, 65'535));
    commandLine.add_option("--data", options.data, "where accounts and balances are kept")
        ->default_str("~/.local/share/Corvane/service");
    commandLine.add_option("--bundles", options.bundles, "the content bundles");
    commandLine.add_option("--settings", options.settings,
                           "secrets and rules; content.json and the other files are read from its folder");
    commandLine.add_flag("--with-parent", options.withParent,
                         "stop when the program that started this one is gone");
    commandLine.add_flag("--allow-faults", options.allowFaults, "open the controls for tests");
    commandLine.add_flag("--simulated-time", options.simulatesTime,
                         "begin at noon of a fixed day, and follow the game time of the app");
}

// Keeps others out of what the service writes.
void KeepPrivate(const std::filesystem::path& data) {
    namespace fs = std::filesystem;
    constexpr fs::perms ofOthers = fs::perms::group_all | fs::perms::others_all;
    umask(S_IRWXG | S_IRWXO);
    fs::create_directories(data);
    // Others may need a folder that has something in it, such as /srv. Even so, this fails if somebody else
    // owns it, who could exchange the service's files.
    permissions(data, is_empty(data) ? ofOthers : fs::perms::none, fs::perm_options::remove);
    // The umask closes whatever is new. A copy that has been put back can be open to all.
    for (const char* name : {"service.db", "service.db-wal", "service.db-shm", "mail.txt", "analytics.jsonl",
                             "hooks", "tickets", "pictures/players"})
        if (exists(data / name)) permissions(data / name, ofOthers, fs::perm_options::remove);
}

// Removes what a power cut has left of pictures that were being written.
void RemoveUnfinishedPictures(const std::filesystem::path& data) {
    const auto folder = data / "pictures/players";
    if (!exists(folder)) return;
    for (const auto& file : std::filesystem::directory_iterator(folder))
        if (file.path().stem().extension() == ".jpg") remove(file.path());
}

void Run(const Options& options, pid_t parent) {
    // Blocked before any thread starts, so that only the wait below receives them.
    sigset_t endings;
    sigemptyset(&endings);
    sigaddset(&endings, SIGTERM);
    sigaddset(&endings, SIGINT);
    // SIGHUP says that the terminal has been closed. nohup and `./run` have it ignored: the service lives on.
    struct sigaction hangup {};
    sigaction(SIGHUP, nullptr, &hangup);
    if (hangup.sa_handler != SIG_IGN) sigaddset(&endings, SIGHUP);
    pthread_sigmask(SIG_BLOCK, &endings, nullptr);

    if (options.simulatesTime) service::SimulateTime();
    const service::Settings settings = service::Settings::Read(options.settings);
    KeepPrivate(options.data);
    service::Database database(options.data / "service.db", !options.simulatesTime);
    service::Faults faults;
    service::WebServer server(options.port);
    RemoveUnfinishedPictures(options.data);  // only now that no other service is writing them
    const service::Context context{database, settings, options.data,
                                   fmt::format("http://127.0.0.1:{}/", server.Port())};

    service::Router router;
    service::Accounts accounts(context);
    accounts.AddRoutes(router);
    service::Rounds rounds(context, accounts);
    rounds.AddRoutes(router);
    service::Lobby lobby(context, accounts);
    lobby.Furnish();
    lobby.AddRoutes(router);
    service::Club club(context, accounts);
    club.AddRoutes(router);
    if (!is_directory(options.bundles))
        service::Log(
            fmt::format("The bundles folder {} is missing: only what is built into the app can be played.",
                        options.bundles.string()));
    service::Files files(context, options.bundles, ProgramFolder() / "service-pictures");
    files.AddRoutes(router);
    service::Site::AddRoutes(router);
    service::Site::AddDeveloperPages(router, context, accounts);
    service::Cloud cloud(context);
    cloud.AddRoutes(router);
    service::BugTracker bugTracker(context);
    bugTracker.AddRoutes(router);
    service::Webhooks webhooks(context);
    webhooks.AddRoutes(router);
    service::Chat chat(context, accounts);
    service::Controls controls(context, faults);
    if (options.allowFaults) controls.AddRoutes(router);

    server.Open(router, faults, chat);
    fmt::print("listening on {}\n", context.address);
    std::fflush(stdout);

    constexpr timespec lookForParent{0, 200'000'000};
    while (sigtimedwait(&endings, nullptr, &lookForParent) < 0)
        if (options.withParent && getppid() != parent) break;
    // What is being carried out is finished first, so no round is half booked.
    server.Close();
    database.Close();
    std::_Exit(0);
}

}  // namespace

int main(int count, char** words) {
    // Gives the memory of a long request back to the system at once; by default the library would learn to
    // keep it for the next one.
    mallopt(M_MMAP_THRESHOLD, 128 << 10);
    const pid_t parent = getppid();  // asked first: it may be gone soon
    Options options;
    CLI::App commandLine("A small version of the operator's web service.");
    Describe(commandLine, options);
    CLI11_PARSE(commandLine, count, words);
    try {
        if (options.data.empty())
            options.data = service::MembersFolder(ProgramFolder().parent_path() / "service-data");
        std::error_code ignored;  // an empty path stays empty
        for (auto* path : {&options.data, &options.bundles, &options.settings})
            *path = std::filesystem::absolute(*path, ignored);  // so that messages name the whole path
        Run(options, parent);
    } catch (const std::exception& error) {
        service::Log(fmt::format("service: {}", error.what()));
        return 1;
    }
}
