// What an app leaves on the device when its process dies: only what has reached the files by now. The test's
// app may end in good order, as long as it does so while this lives.
#pragma once

#include "support/TemporaryFolder.h"

class DataAtKill {
public:
    explicit DataAtKill(std::filesystem::path dataFolder) : data(std::move(dataFolder)) {
        std::filesystem::copy(data, left.Path(), options);
    }
    ~DataAtKill() {
        std::filesystem::remove_all(data);
        std::filesystem::copy(left.Path(), data, options);
    }
    DataAtKill(const DataAtKill&) = delete;
    DataAtKill& operator=(const DataAtKill&) = delete;

private:
    static constexpr auto options = std::filesystem::copy_options::recursive;

    std::filesystem::path data;
    TemporaryFolder left;
};
