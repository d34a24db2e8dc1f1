// The text descriptions that the clips are made from, as a person wrote them. Their language is explained at
// the top of content/core/sounds/instruments.sound.
#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace engine {

enum class Wave : uint8_t { Sine, Triangle, Saw, Noise };

// One part of an instrument's tone. Times in seconds, gains in decibels, filters in hertz (0: none).
struct Layer {
    Wave wave = Wave::Sine;
    double times = 1;  // of the note's frequency
    double gain = 0;
    double attack = 0.002;
    double fade = 0.3;     // until it has fallen by 60 dB
    double bend = 0;       // semitones away from the note at first
    double settle = 0.03;  // until it has reached the note
    double detune = 0;     // how many cents off two softer copies are: lower on the left, higher on the right
    double lowpass = 0;
    double highpass = 0;
    double bandpass = 0;
    double sweep = 0;  // octaves that the filters move while it sounds
};

using Instrument = std::vector<Layer>;

// Notes that one instrument plays.
struct Phrase {
    Instrument instrument;
    std::vector<double> notes;  // in hertz
    double at = 0;
    double every = 0;  // from one note to the next
    double hold = 0;   // between a note's attack and its fade
    double gain = 0;
    double rise = 0;     // added to the gain from the first note to the last
    double spread = 0;   // how far notes stray to the left and right, 0 to 1
    double scatter = 0;  // instead of the notes in order: this many, picked at random,
    double over = 1;     // at random moments within this many seconds
};

struct SoundRecipe {
    std::string name;
    double loudness = -24;     // of its loudest moment, as the ear weighs it
    double loop = 0;           // length of a clip that repeats without a seam; 0: plays once
    double roomShare = 0;      // echo of a room, as a share of the direct sound
    double roomSeconds = 0.5;  // until the echo has fallen by 60 dB
    std::vector<Phrase> phrases;
};

// One file of descriptions, and the files it uses.
struct SoundFile {
    std::map<std::string, Instrument, std::less<>> instruments;
    std::vector<SoundRecipe> recipes;
    std::vector<std::filesystem::path> sources;

    // Reads CONTENT/BUNDLE/sounds/NAME.sound. Throws std::runtime_error that names file and line.
    static SoundFile Read(const std::filesystem::path& content, std::string_view bundle,
                          std::string_view name);
};

}  // namespace engine
