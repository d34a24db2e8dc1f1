#include "engine/draw/JpegFile.h"

#include <SDL_image.h>

#include "engine/Log.h"

namespace engine {

std::string EncodeJpeg(const Bitmap& bitmap, int quality) {
    if (bitmap.IsEmpty()) return {};
    // Colours multiplied by their alpha are what shows in front of black.
    SDL_Surface* surface =
        SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint32_t*>(bitmap.Row(0)), bitmap.Width(),
                                           bitmap.Height(), 32, bitmap.Width() * 4, SDL_PIXELFORMAT_RGB888);
    std::string bytes(bitmap.Bytes() + 4096, '\0');
    SDL_RWops* writer = SDL_RWFromMem(bytes.data(), static_cast<int>(bytes.size()));
    const bool isDone = surface && writer && IMG_SaveJPG_RW(surface, writer, 0, quality) == 0;
    if (isDone)
        bytes.resize(static_cast<size_t>(SDL_RWtell(writer)));
    else
        log::Error("A picture cannot be made a JPEG: {}", SDL_GetError());
    if (writer) SDL_RWclose(writer);
    SDL_FreeSurface(surface);
    return isDone ? bytes : std::string();
}

}  // namespace engine
