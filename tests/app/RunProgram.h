// The built programs, as people and other programs start them.
#pragma once

#include <array>
#include <fstream>
#include <string>

#include <fmt/format.h>
#include <sys/wait.h>

#include "support/Paths.h"
#include "support/RunningService.h"

struct Ending {
    int exitCode;
    std::string output;

    std::string LastLine() const {
        const size_t start = output.rfind('\n', output.size() - 2);
        return output.substr(start + 1, output.size() - start - 2);
    }
};

inline Ending RunInShell(const std::string& command) {
    Ending run;
    FILE* output = popen((command + " 2>&1").c_str(), "r");
    std::array<char, 4096> part;
    while (const size_t count = fread(part.data(), 1, part.size(), output))
        run.output.append(part.data(), count);
    run.exitCode = WEXITSTATUS(pclose(output));
    return run;
}

// One word for the shell, whatever is in it.
inline std::string ForShell(const std::string& word) {
    std::string quoted = "'";
    for (const char letter : word) quoted += letter == '\'' ? R"('\'')" : std::string(1, letter);
    return quoted + "'";
}

inline Ending RunProgram(const std::string& command) {
    return RunInShell(ForShell(BuildPath("bin/")) + command);
}

// The casino with a home folder and a service of its own. It is started in the project's folder.
class InstalledCasino {
public:
    InstalledCasino() {
        auto values = nlohmann::json::parse(std::ifstream(SourcePath("settings.json")));
        values["service"] = values["content"] = service.Address();
        values["chat"] = service.Address() + "chat/";
        std::ofstream(home / "settings.json") << values;
    }

    Ending Play(const std::string& script, const std::string& options = "") const {
        return RunInShell(fmt::format("cd {} && HOME={} {} --simulated-time --script {} --settings {} {}",
                                      ForShell(SourcePath("")), ForShell(home.Path()),
                                      ForShell(BuildPath("bin/casino")), ForShell(script),
                                      ForShell(home / "settings.json"), options));
    }

    RunningService service{BuildPath("bundles")};
    TemporaryFolder home;
};
