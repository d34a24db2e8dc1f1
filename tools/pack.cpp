// uses: engine
#include "engine/content/BundlePacker.h"

// Packs the content folders of the source tree into the bundles that the app mounts or downloads.
int main(int count, char** arguments) try {
    if (count != 3) {
        fmt::print(stderr, "usage: pack CONTENT_FOLDER OUTPUT_FOLDER\n");
        return 2;
    }
    engine::PackBundles(arguments[1], arguments[2]);
    return 0;
} catch (const std::exception& error) {
    fmt::print(stderr, "{}\n", error.what());
    return 1;
}
