// uses: app
// The exact return of pay tables under best play, one line of JSON each:
//     returns F0SF0 F9SF0
#include <chrono>

#include <CLI/CLI.hpp>
#include <fmt/core.h>

#include "engine/EnumName.h"
#include "poker/paytables/ExactReturn.h"
#include "poker/paytables/PaytableValues.h"

int main(int count, char** words) {
    using Clock = std::chrono::steady_clock;
    std::vector<std::string> names;
    CLI::App options("Prints the exact return of pay tables under best play.");
    options.add_option("FAMILY", names, "such as F0SF0")->required();
    CLI11_PARSE(options, count, words);

    int status = 0;
    for (const std::string& name : names) {
        const auto family = engine::EnumFromName<casino::GameFamily>(name);
        if (!family || casino::poker::GetPaytable(*family).empty()) {
            fmt::print(stderr, "returns: no pay table called {}\n", name);
            status = 1;
            continue;
        }
        const Clock::time_point start = Clock::now();
        const double share = casino::poker::ExactReturn(*family);
        const std::chrono::duration<double> taken = Clock::now() - start;
        fmt::print("{{\"family\": \"{}\", \"return\": {:.6f}, \"seconds\": {:.3f}}}\n", name, share,
                   taken.count());
    }
    return status;
}
