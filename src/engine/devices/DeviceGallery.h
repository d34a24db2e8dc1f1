// What stands in for a phone's photo gallery: the picture files of this machine, and those that are dropped
// on the window.
#pragma once

#include <filesystem>
#include <vector>

#include "engine/core/Event.h"
#include "engine/draw/Bitmap.h"

namespace engine {

struct DeviceGallery {
    struct Entry {
        std::filesystem::path path;
        bool isFolder = false;
        std::filesystem::file_time_type time;
    };

    static inline Event<const std::filesystem::path&> OnFileDropped;

    // Nothing above this folder is offered.
    static inline std::filesystem::path root = "/";

    // The owner's folder of pictures, or else their home, as far as the root allows.
    static std::filesystem::path FirstFolder();
    // Its folders by name, then its PNG and JPEG files, the latest first, without hidden ones. Empty when it
    // cannot be read.
    static std::vector<Entry> List(const std::filesystem::path& folder);
    // Loads a picture, scaled down when it is larger than `longestSide`. Throws a std::runtime_error with
    // words for the player.
    static Bitmap Load(const std::filesystem::path& file, int longestSide);
};

}  // namespace engine
