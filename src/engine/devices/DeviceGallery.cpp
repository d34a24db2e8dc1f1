#include "engine/devices/DeviceGallery.h"

#include "engine/Letters.h"
#include "engine/Log.h"
#include "engine/content/FileBytes.h"
#include "engine/draw/ForeignPicture.h"
#include "engine/draw/ImageFile.h"

namespace engine {

namespace {

constexpr size_t largestPhotoFile = size_t{64} << 20;
constexpr uint64_t mostPhotoPixels = 4096 * 4096;

}  // namespace

std::filesystem::path DeviceGallery::FirstFolder() {
    const char* variable = std::getenv("HOME");
    if (root != "/" || !variable || !*variable) return root;
    const std::filesystem::path home = variable;
    std::error_code error;
    return is_directory(home / "Pictures", error) ? home / "Pictures" : home;
}

std::vector<DeviceGallery::Entry> DeviceGallery::List(const std::filesystem::path& folder) {
    std::vector<Entry> entries;
    std::error_code error, ignored;
    for (std::filesystem::directory_iterator at(folder, error), end; !error && at != end;
         at.increment(error)) {
        const std::string ending = InLowerCase(at->path().extension());
        const bool isFolder = at->is_directory(ignored);
        if (at->path().filename().string().starts_with('.')) continue;
        if (isFolder || ending == ".png" || ending == ".jpg" || ending == ".jpeg")
            entries.push_back({at->path(), isFolder});
    }
    std::ranges::sort(entries, {}, [](const Entry& entry) {
        return std::pair(!entry.isFolder, InLowerCase(entry.path.filename()));
    });
    return entries;
}

Bitmap DeviceGallery::Load(const std::filesystem::path& file, int longestSide) try {
    // Reading a pipe or a device might never end.
    if (!is_regular_file(file)) throw ImageError("not a file");
    const std::string bytes = ReadFile(file, largestPhotoFile);
    return DecodeForeignPicture(std::as_bytes(std::span(bytes)),
                                {.mostPixels = mostPhotoPixels, .longestKeptSide = longestSide});
} catch (const std::exception& error) {
    log::Info("A photo cannot be used: {}", error.what());
    throw ImageError(
        "This file cannot be used. Please choose a PNG or JPEG picture of up to 4096 pixels a side.");
}

}  // namespace engine
