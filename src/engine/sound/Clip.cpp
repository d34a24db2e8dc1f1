#include "engine/sound/Clip.h"

#include <SDL.h>

namespace engine {

std::optional<Clip> DecodeWav(std::span<const std::byte> file) {
    SDL_AudioSpec format{};
    Uint8* bytes = nullptr;
    Uint32 size = 0;
    SDL_RWops* reader = SDL_RWFromConstMem(file.data(), static_cast<int>(file.size()));
    if (!reader || !SDL_LoadWAV_RW(reader, 1, &format, &bytes, &size)) return std::nullopt;
    const std::unique_ptr<Uint8, decltype(&SDL_FreeWAV)> owner(bytes, SDL_FreeWAV);

    // Sounds may be downloaded: a small file that claims one sample a second would grow to gigabytes.
    constexpr Uint32 largest = 32'000'000;
    if (size == 0 || size > largest || format.freq < 8'000 || format.freq > 192'000) return std::nullopt;

    SDL_AudioCVT conversion{};
    if (SDL_BuildAudioCVT(&conversion, format.format, format.channels, format.freq, AUDIO_S16SYS, 2,
                          Clip::rate) < 0)
        return std::nullopt;
    // Our own clips are in this format already, and are not copied once more.
    const Uint8* converted = bytes;
    auto length = static_cast<size_t>(size);
    std::unique_ptr<Uint8[]> room;
    if (conversion.needed) {
        // The memory is not cleared: filling it with zeros first would take a frame longer for a long clip.
        room = std::make_unique_for_overwrite<Uint8[]>(length * static_cast<size_t>(conversion.len_mult));
        std::memcpy(room.get(), bytes, length);
        conversion.buf = room.get();
        conversion.len = static_cast<int>(size);
        if (SDL_ConvertAudio(&conversion) != 0) return std::nullopt;
        converted = room.get();
        length = static_cast<size_t>(conversion.len_cvt);
    }

    Clip clip;
    const auto* samples = reinterpret_cast<const int16_t*>(converted);
    clip.samples.assign(samples, samples + length / sizeof(int16_t) / 2 * 2);
    if (clip.samples.empty()) return std::nullopt;
    return clip;
}

std::vector<std::byte> EncodeWav(const Clip& clip) {
    std::vector<std::byte> file;
    const auto text = [&](std::string_view value) {
        for (const char letter : value) file.push_back(static_cast<std::byte>(letter));
    };
    const auto number = [&](uint32_t value, int bytes) {
        for (int i = 0; i < bytes; ++i) file.push_back(static_cast<std::byte>(value >> (8 * i)));
    };
    const auto size = static_cast<uint32_t>(clip.samples.size() * sizeof(int16_t));
    file.reserve(44 + size);

    text("RIFF"), number(36 + size, 4), text("WAVE");
    text("fmt "), number(16, 4);
    number(1, 2), number(2, 2), number(Clip::rate, 4), number(Clip::rate * 4, 4), number(4, 2), number(16, 2);
    text("data"), number(size, 4);
    for (const int16_t sample : clip.samples) number(static_cast<uint16_t>(sample), 2);
    return file;
}

}  // namespace engine
