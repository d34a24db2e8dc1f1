#include "engine/sound/Synthesizer.h"

#include <numbers>

namespace engine {

namespace {

constexpr double rate = Clip::rate;
constexpr double pi = std::numbers::pi;
constexpr double fadeRate = 6.9078;   // e to this power is 60 dB
constexpr double inaudible = 0.003;   // of a clip's peak: where its end is cut off
constexpr double highestPeak = 0.84;  // room for other voices
constexpr double lowestTone = 20;     // in hertz
constexpr float endFadeSeconds = 0.03f;

double FromDecibels(double decibels) { return std::pow(10, decibels / 20); }

struct Stereo {
    std::vector<float> left, right;

    explicit Stereo(size_t frames = 0) : left(frames), right(frames) {}
    size_t Size() const { return left.size(); }
    void Resize(size_t frames) { left.resize(frames), right.resize(frames); }
};

// The standard generator, but not the standard distributions: those differ between compilers.
class Noise {
public:
    explicit Noise(std::string_view name) {
        uint32_t seed = 2166136261;
        for (const char letter : name) seed = (seed ^ static_cast<unsigned char>(letter)) * 16777619;
        generator.seed(seed);
    }
    double Next() { return generator() / 4294967296.0; }  // 0 to 1
    double Sway() { return Next() * 2 - 1; }              // -1 to 1

private:
    std::mt19937 generator;
};

// A state-variable filter: steady even while its frequency moves.
class Filter {
public:
    enum class Kind : uint8_t { Low, High, Band };

    Filter(Kind kind, double frequency)
        : kind(kind), frequency(frequency), damping(kind == Kind::Band ? 0.6 : 1.4) {}

    void Tune(double octaves) {
        g = std::tan(pi * std::min(frequency * std::exp2(octaves), rate * 0.45) / rate);
        scale = 1 / (1 + g * (g + damping));
    }

    double operator()(double input) {
        if (frequency == 0) return input;
        const double high = (input - (g + damping) * first - second) * scale;
        const double band = g * high + first;
        const double low = g * band + second;
        first = g * high + band;
        second = g * band + low;
        return kind == Kind::Low ? low : kind == Kind::High ? high : band * damping;
    }

private:
    Kind kind;
    double frequency;
    double damping;
    double g = 0, scale = 0, first = 0, second = 0;
};

// Takes the corner off a saw's jump, which would sound as a high hiss.
double RoundCorner(double phase, double step) {
    if (phase < step) return -std::pow(phase / step - 1, 2);
    if (phase > 1 - step) return std::pow((phase - 1) / step + 1, 2);
    return 0;
}

double Oscillate(Wave wave, double phase, double step, Noise& noise) {
    switch (wave) {
        case Wave::Sine:
            return std::sin(2 * pi * phase);
        case Wave::Triangle:
            return 1 - 4 * std::abs(phase - 0.5);
        case Wave::Saw:
            return 2 * phase - 1 - RoundCorner(phase, step);
        case Wave::Noise:
            break;
    }
    return noise.Sway();
}

void AddLayer(std::vector<float>& output, size_t start, const Layer& layer, double frequency, double hold,
              double gain, Noise& noise) {
    const double length = layer.attack + hold + layer.fade;
    const auto frames = static_cast<size_t>(length * rate);
    if (output.size() < start + frames) output.resize(start + frames);
    gain *= FromDecibels(layer.gain);

    Filter low(Filter::Kind::Low, layer.lowpass);
    Filter high(Filter::Kind::High, layer.highpass);
    Filter band(Filter::Kind::Band, layer.bandpass);
    double phase = 0;
    double step = 0;
    for (size_t i = 0; i < frames; ++i) {
        const double time = static_cast<double>(i) / rate;
        if (i % 16 == 0) {
            const double bend = layer.bend * std::exp(-4 * time / layer.settle);
            step = frequency * std::exp2(bend / 12) / rate;
            for (Filter* filter : {&low, &high, &band}) filter->Tune(layer.sweep * time / length);
        }
        double envelope = std::exp(-fadeRate * std::max(0.0, time - layer.attack - hold) / layer.fade);
        if (time < layer.attack) envelope = 0.5 - 0.5 * std::cos(pi * time / layer.attack);
        const double sample = band(high(low(Oscillate(layer.wave, phase, step, noise))));
        output[start + i] += static_cast<float>(sample * envelope * gain);
        phase += step;
        phase -= std::floor(phase);
    }
}

void AddNote(Stereo& output, const Phrase& phrase, double frequency, double at, double gain, Noise& noise) {
    const auto start = static_cast<size_t>(std::max(0.0, at) * rate);
    const double side = phrase.spread * noise.Sway();
    const double leftGain = gain * std::cos((side + 1) * pi / 4);
    const double rightGain = gain * std::sin((side + 1) * pi / 4);
    for (const Layer& layer : phrase.instrument) {
        const double pitch = frequency * layer.times;
        Noise same = noise;  // both sides hear the same noise
        AddLayer(output.left, start, layer, pitch, phrase.hold, leftGain, same);
        AddLayer(output.right, start, layer, pitch, phrase.hold, rightGain, noise);
        if (layer.detune == 0) continue;
        // Softer than the tone itself: on a phone's one loudspeaker equal tones would cancel each other out.
        const double detune = std::exp2(layer.detune / 1200);
        AddLayer(output.left, start, layer, pitch / detune, phrase.hold, leftGain * 0.4, noise);
        AddLayer(output.right, start, layer, pitch * detune, phrase.hold, rightGain * 0.4, noise);
    }
}

void AddPhrase(Stereo& output, const Phrase& phrase, Noise& noise) {
    if (phrase.scatter > 0) {
        for (int i = 0; i < phrase.scatter; ++i) {
            const auto note = static_cast<size_t>(noise.Next() * static_cast<double>(phrase.notes.size()));
            const double at = phrase.at + noise.Next() * phrase.over;
            AddNote(output, phrase, phrase.notes[note], at, FromDecibels(phrase.gain - 9 * noise.Next()),
                    noise);
        }
        return;
    }
    const double last = std::max<double>(1, static_cast<double>(phrase.notes.size()) - 1);
    for (size_t i = 0; i < phrase.notes.size(); ++i) {
        const auto order = static_cast<double>(i);
        const double gain = phrase.gain + phrase.rise * order / last;
        AddNote(output, phrase, phrase.notes[i], phrase.at + phrase.every * order, FromDecibels(gain), noise);
    }
}

// The echo of a small furnished room: eight delays that feed each other and grow duller with each round.
void AddRoom(Stereo& sound, double share, double seconds) {
    constexpr std::array<size_t, 8> lengths{1031, 1187, 1361, 1511, 1693, 1877, 2089, 2311};
    constexpr float dullness = 0.35f;
    std::array<std::vector<float>, 8> delays;
    std::array<size_t, 8> position{};
    std::array<float, 8> heard{}, dulled{}, loss{};
    for (size_t i = 0; i < 8; ++i) {
        delays[i].resize(lengths[i]);
        loss[i] = static_cast<float>(std::exp(-fadeRate * static_cast<double>(lengths[i]) / rate / seconds));
    }
    sound.Resize(sound.Size() + static_cast<size_t>(seconds * rate));
    for (size_t frame = 0; frame < sound.Size(); ++frame) {
        float sum = 0;
        for (size_t i = 0; i < 8; ++i) {
            dulled[i] += (delays[i][position[i]] - dulled[i]) * (1 - dullness);
            heard[i] = dulled[i] * loss[i];
            sum += heard[i];
        }
        const float left = sound.left[frame];
        const float right = sound.right[frame];
        for (size_t i = 0; i < 8; ++i) {
            delays[i][position[i]] = (i % 2 ? right : left) + heard[i] - sum / 4;
            position[i] = (position[i] + 1) % lengths[i];
        }
        const auto gain = static_cast<float>(share);
        sound.left[frame] += gain * (heard[0] - heard[2] + heard[4] - heard[6]);
        sound.right[frame] += gain * (heard[1] - heard[3] + heard[5] - heard[7]);
    }
}

// What rings on after the end of a loop sounds at its beginning, as it will in every pass but the first.
void FoldIntoLoop(Stereo& sound, size_t frames) {
    for (auto* side : {&sound.left, &sound.right}) {
        for (size_t i = frames; i < side->size(); ++i) (*side)[i % frames] += (*side)[i];
        side->resize(frames);
    }
}

float Peak(const Stereo& sound) {
    float peak = 0;
    for (const auto* side : {&sound.left, &sound.right})
        for (const float sample : *side) peak = std::max(peak, std::abs(sample));
    return peak;
}

// Takes out what lies below hearing: a short low thump pushes the loudspeaker more one way than the other.
void RemoveOffset(Stereo& sound) {
    for (auto* side : {&sound.left, &sound.right}) {
        double offset = 0;
        for (float& sample : *side) {
            offset += (sample - offset) * 2 * pi * lowestTone / rate;
            sample -= static_cast<float>(offset);
        }
    }
}

void TrimEnd(Stereo& sound) {
    const float threshold = Peak(sound) * static_cast<float>(inaudible);
    size_t frames = sound.Size();
    while (frames > 0 &&
           std::max(std::abs(sound.left[frames - 1]), std::abs(sound.right[frames - 1])) < threshold)
        --frames;
    sound.Resize(frames);
}

void FadeEnd(Stereo& sound) {
    const size_t frames = sound.Size();
    const size_t fade = std::min(frames, static_cast<size_t>(endFadeSeconds * rate));
    for (size_t i = 0; i < fade; ++i) {
        const float gain = static_cast<float>(i) / static_cast<float>(fade);
        sound.left[frames - 1 - i] *= gain;
        sound.right[frames - 1 - i] *= gain;
    }
}

// The ear hears low tones less and high ones more: the two filters of the broadcasters' loudness measure.
std::vector<float> AsHeard(const std::vector<float>& samples) {
    struct Biquad {
        double b0, b1, b2, a1, a2, first = 0, second = 0;
        double operator()(double input) {
            const double output = b0 * input + first;
            first = b1 * input - a1 * output + second;
            second = b2 * input - a2 * output;
            return output;
        }
    };
    const double shelf = std::tan(pi * 1681.97 / rate), shelfQ = 0.70718, top = 1.58489, middle = 1.25872;
    const double shelfScale = 1 + shelf / shelfQ + shelf * shelf;
    Biquad brighten{(top + middle * shelf / shelfQ + shelf * shelf) / shelfScale,
                    2 * (shelf * shelf - top) / shelfScale,
                    (top - middle * shelf / shelfQ + shelf * shelf) / shelfScale,
                    2 * (shelf * shelf - 1) / shelfScale, (1 - shelf / shelfQ + shelf * shelf) / shelfScale};
    const double cut = std::tan(pi * 38.1355 / rate), cutQ = 0.50033;
    const double cutScale = 1 + cut / cutQ + cut * cut;
    Biquad thin{1, -2, 1, 2 * (cut * cut - 1) / cutScale, (1 - cut / cutQ + cut * cut) / cutScale};

    std::vector<float> heard;
    heard.reserve(samples.size());
    for (const float sample : samples) heard.push_back(static_cast<float>(thin(brighten(sample))));
    return heard;
}

double Loudness(const Stereo& sound) {
    constexpr size_t window = Clip::rate / 5;
    const std::vector<float> left = AsHeard(sound.left);
    const std::vector<float> right = AsHeard(sound.right);
    const auto energy = [&](size_t i) { return double{left[i]} * left[i] + double{right[i]} * right[i]; };
    double sum = 0;
    double loudest = 0;
    for (size_t i = 0; i < left.size(); ++i) {
        sum += energy(i);
        if (i >= window) sum -= energy(i - window);
        loudest = std::max(loudest, sum);
    }
    return 10 * std::log10(loudest / window + 1e-12);
}

}  // namespace

Clip Synthesize(const SoundRecipe& recipe) {
    Noise noise(recipe.name);
    Stereo sound;
    for (const Phrase& phrase : recipe.phrases) AddPhrase(sound, phrase, noise);
    sound.Resize(std::max(sound.left.size(), sound.right.size()));
    if (recipe.roomShare > 0) AddRoom(sound, recipe.roomShare, recipe.roomSeconds);
    if (recipe.loop > 0) {
        RemoveOffset(sound);
        FoldIntoLoop(sound, static_cast<size_t>(recipe.loop * rate));
    } else {
        TrimEnd(sound);
        RemoveOffset(sound);
        FadeEnd(sound);
    }

    const double gain = std::min(FromDecibels(recipe.loudness - Loudness(sound)), highestPeak / Peak(sound));
    Clip clip;
    clip.samples.reserve(sound.Size() * 2);
    for (size_t i = 0; i < sound.Size(); ++i)
        for (const float sample : {sound.left[i], sound.right[i]})
            clip.samples.push_back(static_cast<int16_t>(std::lround(sample * gain * 32767)));
    return clip;
}

double Loudness(const Clip& clip) {
    Stereo sound(clip.Frames());
    for (size_t i = 0; i < clip.Frames(); ++i) {
        sound.left[i] = static_cast<float>(clip.samples[i * 2]) / 32768;
        sound.right[i] = static_cast<float>(clip.samples[i * 2 + 1]) / 32768;
    }
    return Loudness(sound);
}

}  // namespace engine
