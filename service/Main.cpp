// The operator's web service in small: to play against, and to test against.
#include <csignal>
#include <ctime>
#include <filesystem>
#include <map>
#include <string>

#include <fmt/format.h>
#include <sys/stat.h>
#include <unistd.h>

#include "Controls.h"
#include "Files.h"
#include "Lobby.h"
#include "Rounds.h"
#include "WebServer.h"

namespace {

constexpr const char* usage = R"(service [--port N] [--data FOLDER] [--bundles FOLDER] [--settings FILE]
        [--with-parent] [--allow-faults]

--port          8461; 0 takes a free one
--data          where accounts and balances are kept: service-data beside the program
--bundles       the content bundles: bundles beside the program
--settings      service/settings.json
--with-parent   stop when the program that started this one is gone
--allow-faults  open the controls for tests
)";

struct Options {
    int port = 8461;
    std::filesystem::path data, bundles, settings = "service/settings.json";
    bool withParent = false, allowFaults = false;
};

Options Read(int count, char** words) {
    Options options;
    const auto folder = std::filesystem::read_symlink("/proc/self/exe").parent_path();
    options.data = folder / "service-data";
    options.bundles = folder / "bundles";
    const std::map<std::string, std::filesystem::path*> paths = {
        {"--data", &options.data}, {"--bundles", &options.bundles}, {"--settings", &options.settings}};
    for (int at = 1; at < count; ++at) {
        const std::string word = words[at];
        const bool hasValue = at + 1 < count;
        if (word == "--with-parent")
            options.withParent = true;
        else if (word == "--allow-faults")
            options.allowFaults = true;
        else if (word == "--port" && hasValue)
            options.port = std::stoi(words[++at]);
        else if (paths.contains(word) && hasValue)
            *paths.at(word) = words[++at];
        else
            throw std::invalid_argument(word);
    }
    return options;
}

// Also what an earlier version has left readable for all.
void KeepPrivate(const std::filesystem::path& data) {
    namespace fs = std::filesystem;
    umask(S_IRWXG | S_IRWXO);
    fs::create_directories(data);
    for (const fs::path& path : {data, data / "service.db", data / "mail.txt"})
        if (exists(path))
            permissions(path, fs::perms::group_all | fs::perms::others_all, fs::perm_options::remove);
}

void Run(const Options& options, pid_t parent) {
    // Blocked before any thread starts, so that only the wait below hears them.
    sigset_t endings;
    sigemptyset(&endings);
    sigaddset(&endings, SIGTERM);
    sigaddset(&endings, SIGINT);
    pthread_sigmask(SIG_BLOCK, &endings, nullptr);

    const service::Settings settings = service::Settings::Read(options.settings);
    KeepPrivate(options.data);
    service::Database database(options.data / "service.db");
    service::Faults faults;
    service::WebServer server;
    const service::Context context{database, settings, options.data,
                                   fmt::format("http://127.0.0.1:{}/", server.Bind(options.port))};

    service::Router router;
    service::Accounts accounts(context);
    accounts.AddRoutes(router);
    service::Rounds rounds(context, accounts);
    rounds.AddRoutes(router);
    service::Lobby lobby(context, accounts);
    lobby.Furnish();
    lobby.AddRoutes(router);
    service::Files files(context, options.bundles);
    files.AddRoutes(router);
    service::Controls controls(context, faults);
    if (options.allowFaults) controls.AddRoutes(router);

    server.Open(router, faults);
    fmt::print("listening on {}\n", context.address);
    std::fflush(stdout);

    constexpr timespec lookForParent{0, 200'000'000};
    while (sigtimedwait(&endings, nullptr, &lookForParent) < 0)
        if (options.withParent && getppid() != parent) break;
    // Now, whoever is being served: the books are whole at any moment.
    std::_Exit(0);
}

}  // namespace

int main(int count, char** words) {
    const pid_t parent = getppid();  // asked first: it may be gone soon
    Options options;
    try {
        options = Read(count, words);
    } catch (const std::exception&) {
        fmt::print(stderr, "{}", usage);
        return 2;
    }
    try {
        Run(options, parent);
    } catch (const std::exception& error) {
        fmt::print(stderr, "service: {}\n", error.what());
        return 1;
    }
}
