// uses: app
// The exact return of pay tables under best play, one line of JSON each:
//     returns F0SF0 F9SF0
#include <chrono>

#include <fmt/core.h>

#include "engine/EnumName.h"
#include "poker/paytables/ExactReturn.h"
#include "poker/paytables/PaytableValues.h"

int main(int argumentCount, char** arguments) {
    using Clock = std::chrono::steady_clock;
    if (argumentCount < 2) {
        fmt::print(stderr, "usage: returns FAMILY...\n");
        return 2;
    }
    int status = 0;
    for (int index = 1; index < argumentCount; ++index) {
        const auto family = engine::EnumFromName<casino::GameFamily>(arguments[index]);
        if (!family || casino::poker::GetPaytable(*family).empty()) {
            fmt::print(stderr, "returns: no pay table called {}\n", arguments[index]);
            status = 1;
            continue;
        }
        const Clock::time_point start = Clock::now();
        const double share = casino::poker::ExactReturn(*family);
        const std::chrono::duration<double> taken = Clock::now() - start;
        fmt::print("{{\"family\": \"{}\", \"return\": {:.6f}, \"seconds\": {:.3f}}}\n", arguments[index],
                   share, taken.count());
    }
    return status;
}
