// A sound in memory, ready to be mixed: stereo, 16 bits, always at the same rate.
#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <vector>

namespace engine {

struct Clip {
    static constexpr int rate = 44100;

    std::vector<int16_t> samples;  // left and right in turn

    size_t Frames() const { return samples.size() / 2; }
    double Length() const { return static_cast<double>(Frames()) / rate; }
};

// Whoever keeps one keeps the clip in memory.
using ClipPtr = std::shared_ptr<const Clip>;

// Reads any usual WAV file; nothing when the bytes are not one.
std::optional<Clip> DecodeWav(std::span<const std::byte> file);
std::vector<std::byte> EncodeWav(const Clip& clip);

}  // namespace engine
