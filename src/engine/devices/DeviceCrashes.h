// What is known of earlier runs that crashed: a file for each in the data folder, with the signal and the
// calls that led to it.
#pragma once

#include <ctime>
#include <filesystem>
#include <string>
#include <vector>

namespace engine {

struct DeviceCrashes {
    struct Report {
        std::time_t time;
        std::string text;
        std::filesystem::path file;

        void Remove() const;
    };

    // From now on a crash of this process leaves a report. Only the latest few are kept.
    static void Watch();
    // The oldest first.
    static std::vector<Report> Reports();
};

}  // namespace engine
