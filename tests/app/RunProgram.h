// The built programs, as people and other programs start them.
#pragma once

#include <array>
#include <string>

#include <sys/wait.h>

#include "support/Paths.h"

struct Ending {
    int exitCode;
    std::string output;

    std::string LastLine() const {
        const size_t start = output.rfind('\n', output.size() - 2);
        return output.substr(start + 1, output.size() - start - 2);
    }
};

inline Ending RunProgram(const std::string& command) {
    Ending run;
    FILE* output = popen((BuildPath("bin/" + command) + " 2>&1").c_str(), "r");
    std::array<char, 4096> part;
    while (const size_t count = fread(part.data(), 1, part.size(), output))
        run.output.append(part.data(), count);
    run.exitCode = WEXITSTATUS(pclose(output));
    return run;
}

inline Ending RunCasino(const std::string& options) { return RunProgram("casino " + options); }
