#include "engine/draw/Pictures.h"

#include "engine/Log.h"
#include "engine/draw/ImageFile.h"

namespace engine {

namespace {

// For how many frames a size must stay the same before its exact pixels are worth making.
constexpr uint32_t steadyFrames = 3;
// Pixels at hand may be enlarged this much meanwhile.
constexpr float largestStretch = 1.5f;

Bitmap MissingPicture() {
    constexpr int side = 32;
    Bitmap bitmap(side, side);
    bitmap.Fill(bitmap.Area(), {255, 0, 255, 255});
    bitmap.Fill({0, 0, side / 2, side / 2}, {90, 0, 90, 255});
    bitmap.Fill({side / 2, side / 2, side, side}, {90, 0, 90, 255});
    bitmap.DetectOpaque();
    return bitmap;
}

Bitmap Mirrored(const Bitmap& bitmap, bool mirrorX, bool mirrorY) {
    Bitmap result(bitmap.Width(), bitmap.Height());
    for (int y = 0; y < bitmap.Height(); ++y) {
        const uint32_t* row = bitmap.Row(mirrorY ? bitmap.Height() - 1 - y : y);
        std::copy_n(row, bitmap.Width(), result.Row(y));
        if (mirrorX) std::reverse(result.Row(y), result.Row(y) + bitmap.Width());
    }
    result.DetectOpaque();
    return result;
}

// Where the three stretches of a nine-slice end along one axis; the borders shrink when there is no room for
// both.
std::array<int, 4> Cuts(float first, float last, int length) {
    const float room = std::min(1.0f, length / std::max(first + last, 1e-3f));
    const int start = static_cast<int>(std::lround(first * room)),
              end = static_cast<int>(std::lround(last * room));
    return {0, std::min(start, length), std::max(std::min(start, length), length - end), length};
}

// The source is the whole picture with its borders at the size that they have on the screen.
Bitmap NineSliced(const Bitmap& source, const Borders& borders, int width, int height) {
    const auto fromX = Cuts(borders.left, borders.right, source.Width());
    const auto fromY = Cuts(borders.top, borders.bottom, source.Height());
    const auto toX = Cuts(borders.left, borders.right, width),
               toY = Cuts(borders.top, borders.bottom, height);
    Bitmap result(width, height);
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column) {
            const PixelArea from{fromX[column], fromY[row], fromX[column + 1], fromY[row + 1]};
            const PixelArea to{toX[column], toY[row], toX[column + 1], toY[row + 1]};
            if (from.IsEmpty() || to.IsEmpty()) continue;
            if (from.Width() == to.Width() && from.Height() == to.Height()) {
                result.Draw(source, from, to.left, to.top, to);
            } else {
                const Bitmap part = source.Resized(from, to.Width(), to.Height());
                result.Draw(part, part.Area(), to.left, to.top, to);
            }
        }
    result.DetectOpaque();
    return result;
}

}  // namespace

// The pixels of a picture at one size, or a note that this size has been asked for.
struct Pictures::Rendition {
    int width = 0, height = 0;
    Borders borders;  // in pixels
    bool mirrorX = false, mirrorY = false;
    uint32_t wantedSince = 0, lastUsed = 0;
    std::unique_ptr<Bitmap> pixels;

    bool IsLike(const Rendition& other) const {
        return borders == other.borders && mirrorX == other.mirrorX && mirrorY == other.mirrorY;
    }
    bool IsSame(const Rendition& other) const {
        return width == other.width && height == other.height && IsLike(other);
    }
    bool Suffices(int otherWidth, int otherHeight) const {
        return width * largestStretch >= otherWidth && height * largestStretch >= otherHeight;
    }
};

struct PictureSource {
    std::string name;
    bool isLoaded = false;
    Vec2 size;
    Borders borders;
    Drawing drawing;
    Bitmap original;  // for pictures that are made of pixels
    std::vector<Pictures::Rendition> renditions;

    Bitmap AtSize(int width, int height) const {
        return drawing.IsEmpty() ? original.Resized(original.Area(), width, height)
                                 : drawing.Rasterise(width, height);
    }
    void Take(Drawing taken) {
        drawing = std::move(taken);
        size = drawing.Size();
        borders = drawing.Slice();
        if (!drawing.Unsupported().empty())
            log::Warning("Picture {} uses {}, which is not drawn", name, drawing.Unsupported());
    }
    void Take(Bitmap taken) {
        original = std::move(taken);
        size = {static_cast<float>(original.Width()), static_cast<float>(original.Height())};
    }
    void Take(std::span<const std::byte> data) {
        if (LooksLikeDrawing(data))
            Take(Drawing({reinterpret_cast<const char*>(data.data()), data.size()}));
        else
            Take(DecodePixels(data));
    }
};

Vec2 PictureRef::Size() const { return source ? source->size : Vec2(); }

const std::string& PictureRef::Name() const {
    static const std::string none;
    return source ? source->name : none;
}

Pictures::Pictures(Loader loader, size_t memoryLimit) : loader(std::move(loader)), memoryLimit(memoryLimit) {}

Pictures::~Pictures() = default;

PictureRef Pictures::Get(std::string_view name) {
    if (name.empty()) return {};
    auto found = named.find(name);
    if (found == named.end()) {
        auto source = std::make_shared<PictureSource>();
        source->name = name;
        found = named.emplace(name, std::move(source)).first;
        Load(*found->second);
    }
    return PictureRef(found->second);
}

PictureRef Pictures::Add(Bitmap bitmap) {
    auto source = std::make_shared<PictureSource>();
    bitmap.DetectOpaque();
    source->Take(std::move(bitmap));
    source->isLoaded = true;
    unnamed.push_back(source);
    return PictureRef(source);
}

PictureRef Pictures::Decode(std::span<const std::byte> data, std::string_view nameForLog) {
    auto source = std::make_shared<PictureSource>();
    try {
        source->Take(data);
    } catch (const ImageError& error) {
        log::Warning("Picture {} cannot be used: {}", nameForLog, error.what());
        return {};
    }
    source->isLoaded = true;
    unnamed.push_back(source);
    return PictureRef(source);
}

void Pictures::Load(PictureSource& source) {
    source.isLoaded = true;
    source.drawing = {};
    source.borders = {};
    for (const char* ending : {".svg", ".png"}) {
        const auto data = loader("pictures/" + source.name + ending);
        if (!data) continue;
        try {
            source.Take(*data);
        } catch (const ImageError& error) {
            log::Error("Picture {}{} cannot be read: {}", source.name, ending, error.what());
            source.Take(MissingPicture());
        }
        return;
    }
    log::Error("There is no picture {}", source.name);
    source.Take(MissingPicture());
}

void Pictures::Reload() {
    for (auto& [name, source] : named) {
        source->renditions.clear();
        source->isLoaded = false;
    }
}

const Bitmap& Pictures::Pixels(const PictureRef& picture, const Wish& wish) {
    PictureSource& source = *picture.source;
    if (!source.isLoaded) Load(source);
    const Borders& units = source.borders.IsNone() ? wish.borders : source.borders;
    Rendition wanted{.width = wish.width,
                     .height = wish.height,
                     .mirrorX = wish.mirrorX,
                     .mirrorY = wish.mirrorY,
                     .wantedSince = frame,
                     .lastUsed = frame,
                     .pixels = nullptr};
    Rendition resting{.width = wish.restingWidth,
                      .height = wish.restingHeight,
                      .mirrorX = wish.mirrorX,
                      .mirrorY = wish.mirrorY,
                      .wantedSince = frame,
                      .lastUsed = frame,
                      .pixels = nullptr};
    if (!units.IsNone()) {
        const float scale = wish.pixelScale;
        const float zoom = scale * wish.width / std::max(1, wish.restingWidth);
        resting.borders = {units.left * scale, units.top * scale, units.right * scale, units.bottom * scale};
        wanted.borders = {units.left * zoom, units.top * zoom, units.right * zoom, units.bottom * zoom};
    }

    Rendition* note = nullptr;
    Rendition* best = nullptr;
    Rendition* unused = nullptr;
    for (Rendition& rendition : source.renditions) {
        if (rendition.IsSame(wanted)) {
            const bool isSteady = frame - rendition.lastUsed <= 1;
            if (!isSteady && !rendition.pixels) rendition.wantedSince = frame;
            rendition.lastUsed = frame;
            if (rendition.pixels) return *rendition.pixels;
            note = &rendition;
        } else if (!rendition.pixels) {
            if (frame - rendition.lastUsed > 1) unused = &rendition;
        } else if (units.IsNone() ? rendition.IsLike(wanted) : rendition.IsSame(resting)) {
            // Of those large enough the smallest, otherwise the largest.
            const auto isBetter = [&](const Rendition& other) {
                const bool suffices = rendition.Suffices(wish.width, wish.height);
                if (suffices != other.Suffices(wish.width, wish.height)) return suffices;
                return suffices == (rendition.width < other.width);
            };
            if (!best || isBetter(*best)) best = &rendition;
        }
    }

    if (note && frame - note->wantedSince >= steadyFrames)
        return *Make(source, std::move(wanted), wish).pixels;
    const bool isUsable = best && (!units.IsNone() || best->Suffices(wish.width, wish.height));
    if (!isUsable) {
        // A picture seen for the first time, often while it grows into place: made as it will be at rest.
        const bool restSuffices = !units.IsNone() || resting.Suffices(wish.width, wish.height);
        return *Make(source, restSuffices ? std::move(resting) : std::move(wanted), wish).pixels;
    }
    best->lastUsed = frame;
    const Bitmap& pixels = *best->pixels;
    if (!note) {
        if (unused)
            *unused = std::move(wanted);
        else
            source.renditions.push_back(std::move(wanted));
    }
    return pixels;
}

Pictures::Rendition& Pictures::Make(PictureSource& source, Rendition made, const Wish& wish) {
    for (Rendition& rendition : source.renditions)
        if (rendition.pixels && rendition.IsSame(made)) {
            rendition.lastUsed = frame;
            return rendition;
        }
    hasGrown = true;
    if (made.mirrorX || made.mirrorY) {
        Rendition plain{.width = made.width,
                        .height = made.height,
                        .borders = made.borders,
                        .wantedSince = frame,
                        .lastUsed = frame,
                        .pixels = nullptr};
        made.pixels = std::make_unique<Bitmap>(
            Mirrored(*Make(source, std::move(plain), wish).pixels, made.mirrorX, made.mirrorY));
    } else if (!made.borders.IsNone()) {
        const Borders& units = source.borders.IsNone() ? wish.borders : source.borders;
        const float scale = units.left > 0    ? made.borders.left / units.left
                            : units.top > 0   ? made.borders.top / units.top
                            : units.right > 0 ? made.borders.right / units.right
                                              : made.borders.bottom / units.bottom;
        Rendition whole{.width = std::max(1, static_cast<int>(std::lround(source.size.x * scale))),
                        .height = std::max(1, static_cast<int>(std::lround(source.size.y * scale))),
                        .wantedSince = frame,
                        .lastUsed = frame,
                        .pixels = nullptr};
        made.pixels = std::make_unique<Bitmap>(
            NineSliced(*Make(source, std::move(whole), wish).pixels, made.borders, made.width, made.height));
    } else {
        made.pixels = std::make_unique<Bitmap>(source.AtSize(made.width, made.height));
    }
    for (Rendition& note : source.renditions)
        if (note.IsSame(made)) return note = std::move(made);
    return source.renditions.emplace_back(std::move(made));
}

void Pictures::EndFrame() {
    ++frame;
    if (!std::exchange(hasGrown, false)) return;
    std::erase_if(unnamed, [](const auto& source) { return source.expired(); });
    size_t used = MemoryUsed();
    if (used <= memoryLimit) return;

    std::vector<std::pair<uint32_t, Rendition*>> oldest;
    const auto collect = [&](PictureSource& source) {
        for (Rendition& rendition : source.renditions)
            if (rendition.pixels && rendition.lastUsed + 1 < frame)
                oldest.emplace_back(rendition.lastUsed, &rendition);
    };
    for (auto& [name, source] : named) collect(*source);
    for (const auto& source : unnamed)
        if (const auto held = source.lock()) collect(*held);
    std::ranges::stable_sort(oldest, {}, &std::pair<uint32_t, Rendition*>::first);
    for (auto& [lastUsed, rendition] : oldest) {
        if (used <= memoryLimit / 4 * 3) break;
        used -= rendition->pixels->Bytes();
        rendition->pixels = nullptr;
    }
    const auto dropEmpty = [](PictureSource& source) {
        std::erase_if(source.renditions, [](const Rendition& rendition) { return !rendition.pixels; });
    };
    for (auto& [name, source] : named) dropEmpty(*source);
    for (const auto& source : unnamed)
        if (const auto held = source.lock()) dropEmpty(*held);
}

size_t Pictures::MemoryUsed() const {
    size_t used = 0;
    const auto add = [&](const PictureSource& source) {
        used += source.original.Bytes();
        for (const Rendition& rendition : source.renditions)
            if (rendition.pixels) used += rendition.pixels->Bytes();
    };
    for (const auto& [name, source] : named) add(*source);
    for (const auto& source : unnamed)
        if (const auto held = source.lock()) add(*held);
    return used;
}

}  // namespace engine
