// Pictures by name, drawn once at the size at which they are shown and shared by all that show them.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "engine/draw/Bitmap.h"

namespace engine {

struct PictureSource;

// The widths of the four borders that keep their size when a picture is stretched (a nine-slice).
struct Borders {
    float left = 0, top = 0, right = 0, bottom = 0;

    constexpr bool operator==(const Borders&) const = default;
    constexpr bool IsNone() const { return *this == Borders{}; }
};

// A picture held by whoever shows it: cheap to copy, empty by default.
class PictureRef {
public:
    PictureRef() = default;

    explicit operator bool() const { return source != nullptr; }
    bool operator==(const PictureRef&) const = default;
    // In logical units, as drawn by its author.
    Vec2 Size() const;

private:
    friend class Pictures;
    explicit PictureRef(std::shared_ptr<PictureSource> source) : source(std::move(source)) {}

    std::shared_ptr<PictureSource> source;
};

// The cache of pictures. Vector drawings and photos alike are turned into pixels once for each size on the
// screen; those unused for longest are dropped when memory runs short.
class Pictures {
public:
    // Gives the content of a file such as "pictures/ui/panel.svg", or nothing when there is none.
    using Loader = std::function<std::optional<std::vector<std::byte>>(std::string_view path)>;

    explicit Pictures(Loader loader, size_t memoryLimit = size_t{96} << 20);
    void SetMemoryLimit(size_t bytes) { memoryLimit = bytes; }
    ~Pictures();

    // "ui/panel" is pictures/ui/panel.svg or .png. A missing picture is logged once and shown in magenta.
    PictureRef Get(std::string_view name);
    // Adds a picture made at run time, such as one of the screen or a cropped photo.
    PictureRef Add(Bitmap bitmap);
    // Adds a downloaded picture, a PNG or JPEG. Damaged or oversized data gives an empty picture, and a line
    // in the log.
    PictureRef Decode(std::span<const std::byte> data, std::string_view nameForLog);
    // The same for what `decode` makes of the data.
    PictureRef Add(const std::function<Bitmap()>& decode, std::string_view nameForLog);
    // Has all named pictures, or one of them, read again when next shown. Whoever holds them need do nothing.
    void Reload();
    void Reload(std::string_view name);
    // The same, and forgets the picture altogether unless somebody holds it.
    void Release(std::string_view name);

    // How a picture is to be shown, in pixels of the screen. The resting size is the one without the scaling
    // of a passing animation.
    struct Request {
        int width, height;
        int restingWidth, restingHeight;
        float pixelScale;  // pixels in a logical unit, at rest
        Borders borders;   // for pictures that don't name their own
        bool mirrorX = false, mirrorY = false;
        // Of a wide panel's equal columns only stripWidth are kept, in the middle of its pixels.
        bool asStrip = false;
        Vec2 middle{};  // in the picture's own units: the part that is seen, when that is not all of it
    };
    static constexpr int stripWidth = 64;
    // Whether the picture is wide enough to be a strip, and the same from border to border.
    bool CanBeStrip(const PictureRef& picture, const Request& request);
    // The best pixels at hand. The exact size is made at once for what is shown for the first time, and
    // otherwise when the request has stayed the same for a few frames, so that animations only scale.
    std::shared_ptr<const Bitmap> Pixels(const PictureRef& picture, const Request& request);
    // Makes the exact size now, ahead of its use.
    void Prepare(const PictureRef& picture, const Request& request);
    bool HasPixels(const PictureRef& picture) const;
    // Since the start: a measure of the work done.
    size_t PixelsMade() const { return pixelsMade; }

    void EndFrame();
    size_t MemoryUsed() const;
    // Lets go of the pixels unused for longest, until no more than this many bytes are held.
    void Trim(size_t most);

private:
    struct Shape;
    struct Rendition;
    friend struct PictureSource;

    void Load(PictureSource& source);
    // The whole picture with that many pixels to its units: what a nine-slice is cut from.
    static Shape Whole(const PictureSource& source, float pixelScale);
    // The shapes at rest and as asked for.
    std::pair<Shape, Shape> ShapesFor(PictureSource& source, const Request& request);
    // The pixels of that shape, made now if need be.
    std::shared_ptr<const Bitmap> Make(PictureSource& source, const Shape& shape);
    template <class F>
    void ForEachSource(F call) const;

    Loader loader;
    size_t memoryLimit;
    std::map<std::string, std::shared_ptr<PictureSource>, std::less<>> named;
    std::vector<std::weak_ptr<PictureSource>> unnamed;
    uint32_t frame = 1;
    size_t pixelsMade = 0, pixelsMadeBeforeFrame = 0;
};

}  // namespace engine
