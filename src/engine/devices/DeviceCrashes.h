// What is known of earlier runs that crashed: a file for each in the data folder, with the app's version,
// what happened and the calls that led to it.
#pragma once

#include <ctime>
#include <exception>
#include <filesystem>
#include <string>
#include <string_view>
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
    static void Watch(std::string_view version);
    // Leaves a report of an exception that ends the run.
    static void Leave(const std::exception& failure);
    // The oldest first.
    static std::vector<Report> Reports();
};

}  // namespace engine
