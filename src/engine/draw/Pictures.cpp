#include "engine/draw/Pictures.h"

#include "engine/Log.h"
#include "engine/core/Failure.h"
#include "engine/core/ThreadPool.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/ForeignPicture.h"
#include "engine/draw/ImageFile.h"

namespace engine {

namespace {

// For how many frames a size must stay the same before its exact pixels are worth making.
constexpr uint32_t steadyFrames = 3;
// The same for a size that is one pixel from the last: a slow animation stays at each size for a while.
constexpr uint32_t steadyFramesAfterCreeping = 20;
// Once this many pixels have been made in a frame, the other pictures wait for their exact ones. A picture
// with more pixels than this is made on another thread, for a number of frames that depends on its size
// alone, so that it appears in the same frame of every run.
constexpr size_t sharpenedPerFrame = 100'000;
// Pixels at hand may be enlarged this much meanwhile.
constexpr float largestStretch = 1.5f;
// The same for the few frames in which a picture that grows is made on another thread.
constexpr float largestPassingStretch = 3;
// Where another part of a picture is to be seen, the one at hand may be squeezed this much meanwhile.
constexpr float largestSqueeze = 1.1f;
// As many as two 4K screens have. A picture that would need more is made with fewer, and stretched.
constexpr int mostPixels = 4096 * 4096;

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

// Both sides as wide as the wider border, so that the strip lies in the middle. The margin is for columns
// into which a border's colour may be mixed.
int WidthWithStrip(const Borders& borders, float pixelScale) {
    constexpr int margin = 8;
    const auto border = static_cast<int>(std::lround(std::max(borders.left, borders.right) * pixelScale));
    return 2 * (border + margin) + Pictures::stripWidth;
}

// Where the three parts of a nine-slice begin and end along one axis. The borders shrink when there is no
// room for both of them.
std::array<int, 4> Cuts(float first, float last, int length) {
    const float room = std::min(1.0f, length / std::max(first + last, 1e-3f));
    const int start = static_cast<int>(std::lround(first * room));
    int end = static_cast<int>(std::lround(last * room));
    // Rounding must not use up the middle, which is what stretches.
    if (end > 0 && first + last < length && start + end == length) --end;
    return {0, std::min(start, length), std::max(std::min(start, length), length - end), length};
}

bool HasEqualColumns(const Bitmap& bitmap, int from, int to) {
    for (int y = 0; y < bitmap.Height(); ++y) {
        const uint32_t* row = bitmap.Row(y);
        if (std::any_of(row + from, row + to, [&](uint32_t pixel) { return pixel != row[from]; }))
            return false;
    }
    return true;
}

// The source is the whole picture, with as many pixels to its units as the scale says.
Bitmap NineSliced(const Bitmap& source, const Borders& units, float scale, int width, int height) {
    const Borders borders{units.left * scale, units.top * scale, units.right * scale, units.bottom * scale};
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

// What distinguishes one set of a picture's pixels from the others.
struct Pictures::Shape {
    int width, height;
    Borders borders{};      // in the picture's own units
    float borderScale = 0;  // pixels in such a unit
    bool mirrorX = false, mirrorY = false;
    Vec2 middle{};  // the part that is seen, in the picture's own units

    bool operator==(const Shape&) const = default;
    // Made smaller where it has more than `mostPixels`.
    Shape Limited() const {
        const float part = std::sqrt(mostPixels / (static_cast<float>(width) * static_cast<float>(height)));
        if (part >= 1) return *this;
        Shape limited = *this;
        limited.width = std::max(1, static_cast<int>(static_cast<float>(width) * part));
        limited.height = std::max(1, static_cast<int>(static_cast<float>(height) * part));
        limited.borderScale *= part;
        return limited;
    }
    bool IsNextTo(const Shape& other) const {
        return std::abs(width - other.width) <= 1 && std::abs(height - other.height) <= 1;
    }
    bool Suffices(const Shape& other, float stretch = largestStretch) const {
        return width * stretch >= other.width && height * stretch >= other.height;
    }
    // The better stand-in for the wanted shape is large enough. Of two that are, it is the smaller one; of two
    // that are not, the larger.
    bool IsBetterThan(const Shape& other, const Shape& wanted) const {
        const bool suffices = Suffices(wanted);
        if (suffices != other.Suffices(wanted)) return suffices;
        return suffices ? width < other.width : width >= other.width;
    }
    // Whether it may stand in for the other until that is made.
    bool LooksLike(const Shape& other) const {
        if (mirrorX != other.mirrorX || mirrorY != other.mirrorY || borders != other.borders) return false;
        if (borderScale > 0) {
            // The same panel at another scale, apart from rounding.
            const float scale = borderScale / other.borderScale;
            return std::abs(width - other.width * scale) <= 1 + scale &&
                   std::abs(height - other.height * scale) <= 1 + scale;
        }
        const Vec2 squeeze = middle / other.middle;
        return std::max(squeeze.x, squeeze.y) <= largestSqueeze &&
               std::min(squeeze.x, squeeze.y) * largestSqueeze >= 1;
    }
};

// Pixels that are made on another thread. The drawing must stay as it is meanwhile.
struct PixelsInTheMaking {
    explicit PixelsInTheMaking(std::function<Bitmap()> make)
        : job(ThreadPool::Shared().Start([this, make = std::move(make)] { pixels = make(); })) {}
    ~PixelsInTheMaking() { ThreadPool::Shared().Cancel(*job); }
    Bitmap Take() {
        ThreadPool::Shared().Await(*job);
        return std::move(pixels);
    }

private:
    Bitmap pixels;
    const std::shared_ptr<ThreadPool::Job> job;
};

// The pixels of a picture in one shape, or a note that this shape has been asked for.
struct Pictures::Rendition {
    Shape shape;
    uint32_t dueAt, lastUsed;  // frames; it is made if it is still asked for when due
    std::shared_ptr<const Bitmap> pixels;
    std::unique_ptr<PixelsInTheMaking> making{};

    bool IsInTheMaking() const { return making != nullptr; }
};

struct PictureSource {
    std::string name;
    bool isLoaded = false;
    Vec2 size;
    Borders borders;
    std::optional<bool> isEven;  // whether its columns are equal between its borders
    Drawing drawing;
    Bitmap original;  // for pictures that are made of pixels
    std::vector<Pictures::Rendition> renditions;

    Bitmap AtSize(const Pictures::Shape& shape) const {
        if (!drawing.IsEmpty()) return drawing.Rasterise(shape.width, shape.height, shape.middle);
        const int left = static_cast<int>(size.x - shape.middle.x) / 2,
                  top = static_cast<int>(size.y - shape.middle.y) / 2;
        const PixelArea middle{left, top, original.Width() - left, original.Height() - top};
        return original.Resized(middle, shape.width, shape.height);
    }
    // Like Pictures::Make, but on any thread: it neither uses nor keeps other renditions.
    Bitmap InShape(const Pictures::Shape& shape) const {
        const bool isNineSlice = shape.borderScale > 0;
        const Pictures::Shape whole = isNineSlice ? Pictures::Whole(*this, shape.borderScale) : shape;
        Bitmap made = AtSize(whole);
        if (isNineSlice) made = NineSliced(made, shape.borders, shape.borderScale, shape.width, shape.height);
        return shape.mirrorX || shape.mirrorY ? Mirrored(made, shape.mirrorX, shape.mirrorY) : made;
    }
    // Has another thread make the pixels of a large shape. False once they are due, and for a shape that is
    // better made at once.
    bool MakeBeside(const Pictures::Shape& shape, uint32_t frame) {
        const size_t count = static_cast<size_t>(shape.width) * shape.height;
        if (count <= sharpenedPerFrame) return false;
        auto place = std::ranges::find(renditions, shape, &Pictures::Rendition::shape);
        if (place == renditions.end()) place = renditions.insert(place, {shape, frame, frame, nullptr});
        if (!place->pixels && !place->making) {
            place->dueAt = frame + static_cast<uint32_t>(count / sharpenedPerFrame);
            place->making = std::make_unique<PixelsInTheMaking>([this, shape] { return InShape(shape); });
        }
        return !place->pixels && frame < place->dueAt;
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
    return Add([data] { return DecodeForeignPicture(data); }, nameForLog);
}

PictureRef Pictures::Add(const std::function<Bitmap()>& decode, std::string_view nameForLog) {
    try {
        return Add(decode());
    } catch (const std::exception& error) {
        log::Warning("Picture {} cannot be used: {}", nameForLog, error.what());
        return {};
    }
}

void Pictures::Load(PictureSource& source) {
    source.isLoaded = true;
    source.drawing = {};
    source.borders = {};
    source.isEven = {};
    // A PNG takes the place of the drawing beside it.
    for (const char* ending : {".png", ".svg"}) {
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
    log::Error("There is no picture {}, for {}", source.name, PlaceOf(runningOne));
    source.Take(MissingPicture());
}

void Pictures::Reload() {
    for (const auto& [name, source] : named) Reload(name);
}

void Pictures::Reload(std::string_view name) {
    const auto found = named.find(name);
    if (found == named.end()) return;
    found->second->renditions.clear();
    found->second->isLoaded = false;
}

void Pictures::Release(std::string_view name) {
    Reload(name);
    if (const auto found = named.find(name); found != named.end() && found->second.use_count() == 1)
        named.erase(found);
}

std::pair<Pictures::Shape, Pictures::Shape> Pictures::ShapesFor(PictureSource& source,
                                                                const Request& request) {
    if (!source.isLoaded) Load(source);
    const Borders& borders = source.borders.IsNone() ? request.borders : source.borders;
    const bool hasBorders = !borders.IsNone();
    const Shape resting{.width = request.restingWidth,
                        .height = request.restingHeight,
                        .borders = borders,
                        .borderScale = hasBorders ? request.pixelScale : 0,
                        .mirrorX = request.mirrorX,
                        .mirrorY = request.mirrorY,
                        .middle = hasBorders || request.middle == Vec2() ? source.size : request.middle};
    if (request.asStrip) {
        Shape strip = resting;
        strip.width = WidthWithStrip(borders, request.pixelScale);
        return {strip, strip};
    }
    Shape wanted = resting;
    wanted.width = request.width;
    wanted.height = request.height;
    wanted.borderScale *= static_cast<float>(request.width) / static_cast<float>(request.restingWidth);
    return {resting.Limited(), wanted.Limited()};
}

Pictures::Shape Pictures::Whole(const PictureSource& source, float pixelScale) {
    const Vec2 size = source.size * pixelScale;
    return {.width = std::max(1, static_cast<int>(std::lround(size.x))),
            .height = std::max(1, static_cast<int>(std::lround(size.y))),
            .middle = source.size};
}

bool Pictures::CanBeStrip(const PictureRef& picture, const Request& request) {
    PictureSource& source = *picture.source;
    if (!source.isLoaded) Load(source);
    const Borders& borders = source.borders;
    if (borders.IsNone() || request.mirrorX || request.mirrorY || request.width != request.restingWidth ||
        request.height != request.restingHeight ||
        request.width < 2 * WidthWithStrip(borders, request.pixelScale) ||
        request.height > mostPixels / request.width)
        return false;
    if (!source.isEven) {
        const auto whole = Make(source, Whole(source, request.pixelScale));
        const auto cuts =
            Cuts(borders.left * request.pixelScale, borders.right * request.pixelScale, whole->Width());
        // The outermost columns may be mixed with a border.
        const int from = std::max(std::min(cuts[1] + 1, cuts[2] - 1), 0);
        source.isEven = HasEqualColumns(*whole, from, std::max(from + 1, cuts[2] - 1));
    }
    return *source.isEven;
}

void Pictures::Prepare(const PictureRef& picture, const Request& request) {
    const auto [resting, wanted] = ShapesFor(*picture.source, request);
    // A panel that is this small is likely to grow.
    if (!wanted.borders.IsNone() && !wanted.Suffices(resting)) Make(*picture.source, resting);
    Make(*picture.source, wanted);
}

bool Pictures::HasPixels(const PictureRef& picture) const { return !picture.source->renditions.empty(); }

std::shared_ptr<const Bitmap> Pictures::Pixels(const PictureRef& picture, const Request& request) {
    PictureSource& source = *picture.source;
    const auto [resting, wanted] = ShapesFor(source, request);

    Rendition* note = nullptr;
    Rendition* best = nullptr;
    Rendition* outdated = nullptr;
    bool isCreeping = false;
    for (Rendition& rendition : source.renditions) {
        const Shape& shape = rendition.shape;
        isCreeping |= shape != wanted && frame - rendition.lastUsed == 1 && shape.IsNextTo(wanted);
        if (shape == wanted) {
            if (frame - rendition.lastUsed > 1) rendition.dueAt = frame + steadyFrames;
            rendition.lastUsed = frame;
            if (rendition.pixels) return rendition.pixels;
            note = &rendition;
        } else if (!rendition.pixels) {
            if (frame - rendition.lastUsed > 1 && !rendition.making) outdated = &rendition;
        } else if (shape.LooksLike(wanted) && (!best || shape.IsBetterThan(best->shape, wanted))) {
            best = &rendition;
        }
    }

    const bool hasTime = pixelsMade - pixelsMadeBeforeFrame < sharpenedPerFrame;
    if (note && frame >= note->dueAt && (hasTime || note->making) &&
        !(best && source.MakeBeside(wanted, frame)))
        return Make(source, wanted);
    // A picture seen for the first time often grows into its place: it is made as it will be at rest.
    const bool canRest = resting.Suffices(wanted);
    if (!best) return Make(source, canRest ? resting : wanted);
    best->lastUsed = frame;
    const auto pixels = best->pixels;
    if (!best->shape.Suffices(wanted)) {
        // A picture that grows further asks for another size in each frame, but only one is made at a time.
        const auto begun = std::ranges::find_if(source.renditions, &Rendition::IsInTheMaking);
        const Shape next = canRest ? resting : begun != source.renditions.end() ? begun->shape : wanted;
        const bool canWait = best->shape.Suffices(wanted, largestPassingStretch);
        return canWait && source.MakeBeside(next, frame) ? pixels : Make(source, next);
    }
    if (!note)
        (outdated ? *outdated : source.renditions.emplace_back()) = {
            wanted, frame + (isCreeping ? steadyFramesAfterCreeping : steadyFrames), frame, nullptr};
    return pixels;
}

std::shared_ptr<const Bitmap> Pictures::Make(PictureSource& source, const Shape& shape) {
    const auto find = [&] { return std::ranges::find(source.renditions, shape, &Rendition::shape); };
    if (const auto known = find(); known != source.renditions.end() && known->pixels) {
        known->lastUsed = frame;
        return known->pixels;
    }
    pixelsMade += static_cast<size_t>(shape.width) * shape.height;
    auto pixels = std::make_shared<Bitmap>();
    try {
        if (const auto noted = find(); noted != source.renditions.end() && noted->making) {
            *pixels = std::exchange(noted->making, nullptr)->Take();
        } else if (shape.mirrorX || shape.mirrorY) {
            Shape plain = shape;
            plain.mirrorX = plain.mirrorY = false;
            *pixels = Mirrored(*Make(source, plain), shape.mirrorX, shape.mirrorY);
        } else if (shape.borderScale > 0) {
            const auto whole = Make(source, Whole(source, shape.borderScale));
            *pixels = NineSliced(*whole, shape.borders, shape.borderScale, shape.width, shape.height);
        } else {
            *pixels = source.AtSize(shape);
        }
    } catch (const ImageError& error) {
        log::Error("Picture {} cannot be drawn: {}", source.name, error.what());
        *pixels = MissingPicture();
    }
    auto place = find();
    if (place == source.renditions.end())
        place = source.renditions.insert(place, {shape, frame, frame, nullptr});
    place->lastUsed = frame;
    place->pixels = std::move(pixels);
    return place->pixels;
}

template <class F>
void Pictures::ForEachSource(F call) const {
    for (const auto& [name, source] : named) call(*source);
    for (const auto& source : unnamed)
        if (const auto held = source.lock()) call(*held);
}

void Pictures::EndFrame() {
    ++frame;
    if (std::exchange(pixelsMadeBeforeFrame, pixelsMade) == pixelsMade) return;
    std::erase_if(unnamed, [](const auto& source) { return source.expired(); });
    if (MemoryUsed() > memoryLimit) Trim(memoryLimit / 4 * 3);
}

void Pictures::Trim(size_t most) {
    size_t used = MemoryUsed();
    std::vector<Rendition*> unused;
    ForEachSource([&](PictureSource& source) {
        for (Rendition& rendition : source.renditions)
            if (rendition.pixels && rendition.lastUsed + 1 < frame) unused.push_back(&rendition);
    });
    std::ranges::stable_sort(unused, {}, &Rendition::lastUsed);
    for (Rendition* rendition : unused) {
        if (used <= most) break;
        used -= rendition->pixels->Bytes();
        rendition->pixels = nullptr;
    }
    ForEachSource([](PictureSource& source) {
        std::erase_if(source.renditions, [](const Rendition& rendition) { return !rendition.pixels; });
    });
}

size_t Pictures::MemoryUsed() const {
    size_t used = 0;
    ForEachSource([&](const PictureSource& source) {
        used += source.original.Bytes();
        for (const Rendition& rendition : source.renditions)
            if (rendition.pixels) used += rendition.pixels->Bytes();
    });
    return used;
}

}  // namespace engine
