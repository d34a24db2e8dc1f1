// What a folder holds after a power cut: each file as it was when it was last synced to the disk. Names reach
// the disk sooner than content, so what is deleted is gone.
#pragma once

#include "support/TemporaryFolder.h"

// Only one can exist at a time.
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
