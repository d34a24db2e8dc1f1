#include "engine/devices/DeviceGallery.h"

#include <libexif/exif-data.h>

#include "engine/Letters.h"
#include "engine/Log.h"
#include "engine/content/FileBytes.h"
#include "engine/draw/ForeignPicture.h"
#include "engine/draw/ImageFile.h"

namespace engine {

namespace {

constexpr size_t largestPhotoFile = size_t{64} << 20;
constexpr uint64_t mostPhotoPixels = 110'000'000;  // "108 megapixels" can be 108.6

// Cameras store a photo as their sensor lay, and note how it has to be turned. Of mirrored photos, which
// selfies can be, only that is followed.
int QuarterTurnsNoted(std::string_view photo) {
    const std::unique_ptr<ExifData, void (*)(ExifData*)> notes(
        exif_data_new_from_data(reinterpret_cast<const unsigned char*>(photo.data()), photo.size()),
        exif_data_unref);
    const ExifEntry* turn =
        notes ? exif_content_get_entry(notes->ifd[EXIF_IFD_0], EXIF_TAG_ORIENTATION) : nullptr;
    if (!turn || turn->format != EXIF_FORMAT_SHORT) return 0;
    constexpr std::array quarterTurns{0, 0, 0, 2, 2, 1, 1, 3, 3};  // clockwise, for each value of the note
    const size_t value = exif_get_short(turn->data, exif_data_get_byte_order(notes.get()));
    return value < quarterTurns.size() ? quarterTurns[value] : 0;
}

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
            entries.push_back({at->path(), isFolder, at->last_write_time(ignored)});
    }
    std::ranges::sort(entries, [](const Entry& one, const Entry& other) {
        if (one.isFolder != other.isFolder) return one.isFolder;
        if (!one.isFolder && one.time != other.time) return one.time > other.time;
        return InLowerCase(one.path.filename()) < InLowerCase(other.path.filename());
    });
    return entries;
}

Bitmap DeviceGallery::Load(const std::filesystem::path& file, int longestSide) try {
    // Reading a pipe or a device might never end.
    if (!is_regular_file(file)) throw ImageError("not a file");
    const std::string bytes = ReadFile(file, largestPhotoFile);
    const Bitmap picture = DecodeForeignPicture(
        std::as_bytes(std::span(bytes)), {.mostPixels = mostPhotoPixels, .longestKeptSide = longestSide});
    // Drawn faces are often transparent around the head. In the JPEG that the site gets, that would be black.
    Bitmap photo(picture.Width(), picture.Height());
    photo.Fill(photo.Area(), white);
    photo.Draw(picture, picture.Area(), 0, 0, photo.Area());
    for (int turns = QuarterTurnsNoted(bytes); turns > 0; --turns) photo = photo.QuarterTurned(true);
    return photo;
} catch (const std::exception& error) {
    log::Info("A photo cannot be used: {}", error.what());
    throw ImageError(
        "This file cannot be used. Please choose another JPEG picture, or a PNG of up to 4096 pixels a side.");
}

}  // namespace engine
