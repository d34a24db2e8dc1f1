#include "engine/draw/ForeignPicture.h"

#include <deque>
#include <future>

#include <turbojpeg.h>
#include <zlib.h>

#include "engine/Engine.h"
#include "engine/core/RunState.h"
#include "engine/core/ThreadPool.h"
#include "engine/draw/ImageFile.h"

namespace engine {

namespace {

// Each one is a pass over the whole picture; encoders write about ten.
constexpr int mostJpegScans = 32;

uint32_t NumberAt(std::string_view bytes, size_t at, size_t length) {
    if (at + length > bytes.size()) throw ImageError("cut short");
    uint32_t number = 0;
    for (const unsigned char byte : bytes.substr(at, length)) number = number << 8 | byte;
    return number;
}

void CheckPixelCount(uint64_t width, uint64_t height, uint64_t mostPixels) {
    if (width * height > mostPixels) throw ImageError(fmt::format("{} x {} pixels", width, height));
}

// Goes from marker to marker as the decoder will.
void CheckJpeg(std::string_view jpeg, uint64_t mostPixels) {
    int scans = 0;
    for (size_t at = 0; (at = jpeg.find('\xff', at)) < jpeg.size() - 1;) {
        const uint32_t marker = NumberAt(jpeg, ++at, 1);
        if (marker == 0xd9) return;
        const bool hasContent = marker > 0x01 && marker != 0xff && (marker < 0xd0 || marker > 0xd8);
        if (!hasContent) continue;
        const bool isFrame = marker >= 0xc0 && marker <= 0xcf && marker != 0xc4 && marker != 0xcc;
        if (isFrame) CheckPixelCount(NumberAt(jpeg, at + 6, 2), NumberAt(jpeg, at + 4, 2), mostPixels);
        if (marker == 0xda && ++scans > mostJpegScans) throw ImageError("too many scans");
        at += 1 + NumberAt(jpeg, at + 1, 2);
    }
}

// A few megabytes can unpack to gigabytes. The decoder would unpack them all, even behind the last pixel.
void CheckPng(std::string_view png, uint64_t mostPixels) {
    constexpr size_t signature = 8, frame = 12, mostBytesOfPixel = 9;
    z_stream pixels{};
    if (inflateInit(&pixels) != Z_OK) throw std::bad_alloc();
    const std::unique_ptr<z_stream, int (*)(z_stream*)> ending(&pixels, inflateEnd);
    std::vector<Bytef> unpacked(1 << 16);
    for (size_t at = signature, length; at + frame <= png.size(); at += frame + length) {
        length = NumberAt(png, at, 4);
        if (png.substr(at + 4, 4) != "IDAT") continue;
        std::string packed(png.substr(at + 8, length));
        pixels.next_in = reinterpret_cast<Bytef*>(packed.data());
        pixels.avail_in = static_cast<uInt>(packed.size());
        while (pixels.avail_in > 0) {
            pixels.next_out = unpacked.data();
            pixels.avail_out = static_cast<uInt>(unpacked.size());
            if (inflate(&pixels, Z_NO_FLUSH) != Z_OK)
                return;  // the end, or damage that the decoder will find
            if (pixels.total_out > mostPixels * mostBytesOfPixel) throw ImageError("unpacks to too much");
        }
    }
}

// Unpacks it to about the size that is kept: of a phone's photo, that takes a tenth of the time and memory.
Bitmap DecodeJpeg(std::string_view jpeg, int longestKeptSide) {
    const auto* data = reinterpret_cast<const unsigned char*>(jpeg.data());
    const std::unique_ptr<void, int (*)(tjhandle)> decoder(tjInitDecompress(), tjDestroy);
    int width = 0, height = 0, sampling = 0, colors = 0;
    // It also objects to rare samplings, which can be unpacked all the same.
    tjDecompressHeader3(decoder.get(), data, jpeg.size(), &width, &height, &sampling, &colors);
    tjscalingfactor scale{1, 8};
    while (scale.denom > 1 && TJSCALED(std::max(width, height), scale) < longestKeptSide) scale.denom /= 2;
    Bitmap picture(TJSCALED(width, scale), TJSCALED(height, scale));
    tjDecompress2(decoder.get(), data, jpeg.size(), reinterpret_cast<unsigned char*>(picture.Row(0)),
                  picture.Width(), 0, picture.Height(), TJPF_BGRA, 0);
    picture.DetectOpaque();
    // What is merely odd or cut short can be shown. After anything worse, pixels are missing.
    if (picture.IsEmpty() || !picture.IsOpaque()) throw ImageError(tjGetErrorStr2(decoder.get()));
    return picture;
}

struct Decoder {
    struct Waiting {
        std::future<Bitmap> pixels;
        std::string nameForLog;
        std::function<void(const PictureRef&)> handler;
    };
    std::deque<Waiting> waiting;
    ThreadPool thread{1};  // for one picture at a time, since a large photo takes 50 MB
};

void HandOverNext() {
    auto& waiting = RunState<Decoder>().waiting;
    if (waiting.empty()) return;  // the picture was for a run that has ended
    Decoder::Waiting next = std::move(waiting.front());
    waiting.pop_front();
    next.handler(ThePictures().Add([&] { return next.pixels.get(); }, next.nameForLog));
}

}  // namespace

Bitmap DecodeForeignPicture(std::span<const std::byte> data, const PictureLimits& limits) {
    const std::string_view bytes(reinterpret_cast<const char*>(data.data()), data.size());
    Bitmap whole;
    if (bytes.starts_with("\xff\xd8\xff")) {
        CheckJpeg(bytes, limits.mostPixels);
        whole = DecodeJpeg(bytes, limits.longestKeptSide);
    } else if (bytes.starts_with("\x89PNG\r\n\x1a\n")) {
        CheckPng(bytes, std::min(limits.mostPixels, mostDecodedPixels));
        whole = DecodePixels(data, limits.mostPixels);
    } else {
        throw ImageError("neither PNG nor JPEG");
    }
    const int longest = std::max(whole.Width(), whole.Height());
    if (longest <= limits.longestKeptSide) return whole;
    const auto scaled = [&](int side) { return std::max(1, side * limits.longestKeptSide / longest); };
    return whole.Resized(whole.Area(), scaled(whole.Width()), scaled(whole.Height()));
}

void DecodeBeside(std::string data, std::string nameForLog, std::function<void(const PictureRef&)> handler) {
    if (TheEngine().maxWebWait.count() > 0)
        return handler(ThePictures().Decode(std::as_bytes(std::span(data)), nameForLog));
    // The other thread gets nothing but the data: what a handler holds is counted without a lock.
    const auto decode = std::make_shared<std::packaged_task<Bitmap()>>(
        [data = std::move(data)] { return DecodeForeignPicture(std::as_bytes(std::span(data))); });
    auto& decoder = RunState<Decoder>();
    decoder.waiting.push_back({decode->get_future(), std::move(nameForLog), std::move(handler)});
    decoder.thread.Start([decode] {
        (*decode)();
        RunOnMainThread(HandOverNext);
    });
}

}  // namespace engine
