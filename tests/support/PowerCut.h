// What a folder holds after a power cut: of each file what it had when the disk was last waited for. Names
// reach the disk sooner than content, so what is deleted is gone.
#pragma once

#include "support/TemporaryFolder.h"

// One at a time.
class PowerCut {
public:
    // All that the folder holds by now is safe.
    explicit PowerCut(std::filesystem::path folder);
    ~PowerCut();
    PowerCut(const PowerCut&) = delete;
    PowerCut& operator=(const PowerCut&) = delete;

    // The folder as a cut would leave it now.
    const TemporaryFolder& Strike();

private:
    std::filesystem::path folder;
    TemporaryFolder safe, left;
};
