#include "engine/draw/ImageFile.h"

#include <SDL_image.h>

namespace engine {

namespace {

constexpr int largestSide = 4096;

struct FreeSurface {
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, FreeSurface>;

uint32_t BigEndian(std::span<const std::byte> data, size_t at, int count) {
    uint32_t value = 0;
    for (int index = 0; index < count; ++index)
        value = value << 8 | std::to_integer<uint32_t>(data[at + index]);
    return value;
}

bool IsPng(std::span<const std::byte> data) {
    return data.size() > 24 && BigEndian(data, 0, 4) == 0x89504e47;
}
bool IsJpeg(std::span<const std::byte> data) { return data.size() > 24 && BigEndian(data, 0, 3) == 0xffd8ff; }

// The other chunks can hold packed texts of any size, which the decoder would unpack and keep. And where the
// data end before the picture does, it can read on for ever: so an end is added.
std::vector<std::byte> PngWithPixelsOnly(std::span<const std::byte> png) {
    constexpr size_t signature = 8, frame = 12;
    std::vector<std::byte> kept(png.begin(), png.begin() + signature);
    const auto keep = [&kept](std::span<const std::byte> chunk) {
        kept.insert(kept.end(), chunk.begin(), chunk.end());
    };
    for (png = png.subspan(signature); png.size() >= frame;) {
        const size_t size = frame + BigEndian(png, 0, 4);
        if (size > png.size()) break;
        const std::string_view kind(reinterpret_cast<const char*>(png.data()) + 4, 4);
        if (kind == "IHDR" || kind == "PLTE" || kind == "tRNS" || kind == "IDAT") keep(png.first(size));
        png = png.subspan(size);
    }
    keep(std::as_bytes(std::span("\0\0\0\0IEND\xae\x42\x60\x82", frame)));
    return kept;
}

// Read from the header, before anything is unpacked: a small file can claim a size that fills the memory.
std::pair<uint32_t, uint32_t> ClaimedSize(std::span<const std::byte> data) {
    if (IsPng(data)) return {BigEndian(data, 16, 4), BigEndian(data, 20, 4)};
    size_t at = 2;
    while (at + 9 < data.size()) {
        const uint32_t marker = BigEndian(data, at, 2);
        if (marker == 0xffff) {
            ++at;
            continue;
        }
        const bool isFrameHeader =
            marker >= 0xffc0 && marker <= 0xffcf && marker != 0xffc4 && marker != 0xffc8 && marker != 0xffcc;
        if (isFrameHeader) return {BigEndian(data, at + 7, 2), BigEndian(data, at + 5, 2)};
        if (marker < 0xff00) break;
        at += 2 + BigEndian(data, at + 2, 2);
    }
    return {0, 0};
}

Bitmap FromSurface(Surface surface) {
    if (!surface) throw ImageError(SDL_GetError());
    // Most pictures come in this format, and have red and blue swapped below: a conversion by SDL would take
    // longer than everything else here.
    const bool isRedLast = surface->format->format == SDL_PIXELFORMAT_ABGR8888;
    if (!isRedLast && surface->format->format != SDL_PIXELFORMAT_ARGB8888)
        surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_ARGB8888, 0));
    if (!surface) throw ImageError(SDL_GetError());
    Bitmap bitmap(surface->w, surface->h);
    for (int y = 0; y < bitmap.Height(); ++y) {
        uint32_t* row = bitmap.Row(y);
        std::memcpy(row,
                    static_cast<const std::byte*>(surface->pixels) + static_cast<size_t>(y) * surface->pitch,
                    bitmap.Width() * sizeof(uint32_t));
        for (int x = 0; x < bitmap.Width(); ++x) {
            if (isRedLast) row[x] = (row[x] & 0xff00ff00) | (row[x] >> 16 & 255) | (row[x] & 255) << 16;
            const uint32_t pixel = row[x], alpha = pixel >> 24;
            const auto times = [&](int shift) {
                return ((pixel >> shift & 255) * alpha + 127) / 255 << shift;
            };
            if (alpha != 255) row[x] = alpha << 24 | times(16) | times(8) | times(0);
        }
    }
    bitmap.DetectOpaque();
    return bitmap;
}

}  // namespace

bool LooksLikeDrawing(std::span<const std::byte> data) {
    const std::string_view start(reinterpret_cast<const char*>(data.data()),
                                 std::min<size_t>(data.size(), 1000));
    return !IsPng(data) && !IsJpeg(data) && start.find("<svg") != std::string_view::npos;
}

Bitmap DecodePixels(std::span<const std::byte> data, uint64_t mostPixels) {
    std::vector<std::byte> kept;
    if (IsPng(data)) data = kept = PngWithPixelsOnly(data);
    if (!IsPng(data) && !IsJpeg(data)) throw ImageError("neither PNG, JPEG nor SVG");
    const auto [width, height] = ClaimedSize(data);
    if (width == 0 || height == 0 || width > largestSide || height > largestSide ||
        width * height > mostPixels)
        throw ImageError(fmt::format("{} x {} pixels", width, height));
    // Left to itself, the library would do this unguarded, on whichever thread comes first.
    [[maybe_unused]] static const int isReady = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
    SDL_RWops* stream = SDL_RWFromConstMem(data.data(), static_cast<int>(data.size()));
    Surface surface(IsPng(data) ? IMG_LoadPNG_RW(stream) : IMG_LoadJPG_RW(stream));
    SDL_RWclose(stream);
    return FromSurface(std::move(surface));
}

}  // namespace engine
