#include "Files.h"

#include <algorithm>
#include <fstream>

#include <SDL_image.h>
#include <fmt/format.h>
#include <unistd.h>

#include "Site.h"

namespace service {

namespace {

Reply NoSuchFile() { return Reply::Text(404, "No such file."); }

// Whether the path stays in its folder, and has no control characters. The system reads only up to a zero
// byte, so one picture would go by any number of names, each of them rasterised and kept; a line end would
// forge a line of the log.
bool IsPlain(const std::filesystem::path& path) {
    return std::ranges::none_of(path.native(), [](unsigned char letter) { return letter < ' '; }) &&
           std::ranges::none_of(path, [](const auto& part) { return part == ".."; });
}

// Does not throw for a name that no file can have, nor for a folder that we may not read.
bool IsFile(const std::filesystem::path& path) {
    std::error_code ignored;
    return is_regular_file(path, ignored);
}

std::string RasteriseToPng(const std::filesystem::path& drawing) {
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> pixels(
        IMG_LoadTyped_RW(SDL_RWFromFile(drawing.c_str(), "rb"), 1, "SVG"), SDL_FreeSurface);
    if (!pixels) throw std::runtime_error(SDL_GetError());
    constexpr size_t roomForHeaders = 64 << 10;
    std::string bytes(static_cast<size_t>(pixels->pitch) * pixels->h + roomForHeaders, '\0');
    const std::unique_ptr<SDL_RWops, decltype(&SDL_RWclose)> writer(
        SDL_RWFromMem(bytes.data(), static_cast<int>(bytes.size())), SDL_RWclose);
    if (IMG_SavePNG_RW(pixels.get(), writer.get(), 0) != 0) throw std::runtime_error(SDL_GetError());
    return bytes.substr(0, static_cast<size_t>(SDL_RWtell(writer.get())));
}

// Keeps a picture for the service's next start: drawing the lobby's pictures takes longer than starting does.
// Where nothing can be written, they are drawn each time. The file is given its drawing's time, which tells
// it apart from pictures of other drawings, even older ones.
void Keep(const std::filesystem::path& png, const std::string& bytes,
          std::filesystem::file_time_type time) try {
    // The file gets its time before its name, since another service may be keeping the same picture.
    const std::filesystem::path unnamed = fmt::format("{}.{}", png.string(), getpid());
    WriteFile(unnamed, bytes);
    last_write_time(unnamed, time);
    rename(unnamed, png);
} catch (const std::exception&) {
}

}  // namespace

void Files::AddRoutes(Router& router) {
    router.Route("GET", "/", [this](const Request& request) {
        const std::filesystem::path path = std::filesystem::path(request.address).relative_path();
        if (path.empty()) return Site::FrontPage();
        if (!IsPlain(path)) return NoSuchFile();
        return request.address.starts_with("/pictures/") ? Picture(path) : Bundle(path);
    });
}

// Most of our own pictures are kept as drawings, which apps do not accept from the web. The rest are photos.
Reply Files::Picture(const std::filesystem::path& path) const {
    const auto picture = (context.settings.folder / path).lexically_normal();
    const auto drawing = std::filesystem::path(picture).replace_extension(".svg");
    // A PNG takes the place of the drawing beside it.
    if (IsFile(drawing) && (picture == drawing || !IsFile(picture))) {
        const auto png = (rasterised / path).replace_extension(".png");
        const auto time = last_write_time(drawing);
        if (std::ifstream(png).peek() != EOF && last_write_time(png) == time)
            return {.type = "image/png", .file = png};
        const std::string bytes = RasteriseToPng(drawing);
        Keep(png, bytes, time);
        return {.type = "image/png", .body = bytes};
    }
    for (const auto& photo : {context.data / path, context.settings.folder / path})
        if (IsFile(photo)) return {.type = "image/jpeg", .file = photo};
    Log(fmt::format("There is no {}.", path.string()));
    return NoSuchFile();
}

// Apps ask for a bundle in the folder of their build and version, where the manifest goes by the folder's own
// name; the packer has laid them all side by side.
Reply Files::Bundle(const std::filesystem::path& path) const {
    const bool isManifest = path.filename() == path.parent_path().filename();
    for (const auto& file :
         {bundles / path, bundles / (isManifest ? "manifest.json" : path.filename().string() + ".zip")})
        if (IsFile(file)) return {.type = "application/octet-stream", .file = file};
    return NoSuchFile();
}

}  // namespace service
