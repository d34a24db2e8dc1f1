#include "engine/draw/PhotoFile.h"

#include <SDL_image.h>

#include "engine/Log.h"

namespace engine {

namespace {

std::string EncodePhoto(const Bitmap& bitmap, const std::function<int(SDL_Surface*, SDL_RWops*)>& save) {
    if (bitmap.IsEmpty()) return {};
    // Colours multiplied by their alpha are what shows in front of black.
    SDL_Surface* surface =
        SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint32_t*>(bitmap.Row(0)), bitmap.Width(),
                                           bitmap.Height(), 32, bitmap.Width() * 4, SDL_PIXELFORMAT_RGB888);
    std::string bytes(bitmap.Bytes() + bitmap.Bytes() / 16 + 4096, '\0');
    SDL_RWops* writer = SDL_RWFromMem(bytes.data(), static_cast<int>(bytes.size()));
    const bool isDone = surface && writer && save(surface, writer) == 0;
    if (isDone)
        bytes.resize(static_cast<size_t>(SDL_RWtell(writer)));
    else
        log::Error("A picture cannot be turned into a file: {}", SDL_GetError());
    if (writer) SDL_RWclose(writer);
    SDL_FreeSurface(surface);
    return isDone ? bytes : std::string();
}

}  // namespace

std::string EncodeJpeg(const Bitmap& bitmap) {
    return EncodePhoto(bitmap, [](SDL_Surface* surface, SDL_RWops* writer) {
        constexpr int quality = 85;
        return IMG_SaveJPG_RW(surface, writer, 0, quality);
    });
}

std::string EncodePng(const Bitmap& bitmap) {
    return EncodePhoto(
        bitmap, [](SDL_Surface* surface, SDL_RWops* writer) { return IMG_SavePNG_RW(surface, writer, 0); });
}

}  // namespace engine
