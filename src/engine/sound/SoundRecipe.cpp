#include "engine/sound/SoundRecipe.h"

#include "engine/EnumName.h"
#include "engine/Numbers.h"

namespace engine {

namespace {

template <class T>
using Words = std::vector<std::pair<std::string_view, double T::*>>;

const Words<Layer> layerWords{
    {"times", &Layer::times},       {"gain", &Layer::gain},       {"attack", &Layer::attack},
    {"fade", &Layer::fade},         {"bend", &Layer::bend},       {"settle", &Layer::settle},
    {"detune", &Layer::detune},     {"lowpass", &Layer::lowpass}, {"highpass", &Layer::highpass},
    {"bandpass", &Layer::bandpass}, {"sweep", &Layer::sweep},
};

const Words<Phrase> phraseWords{
    {"at", &Phrase::at},           {"every", &Phrase::every}, {"hold", &Phrase::hold},
    {"gain", &Phrase::gain},       {"rise", &Phrase::rise},   {"spread", &Phrase::spread},
    {"scatter", &Phrase::scatter}, {"over", &Phrase::over},
};

const Words<SoundRecipe> recipeWords{
    {"loudness", &SoundRecipe::loudness},
    {"loop", &SoundRecipe::loop},
    {"room", &SoundRecipe::roomShare},
    {"seconds", &SoundRecipe::roomSeconds},
};

// "A4", "C#5", "Bb3": a letter, a sharp or flat, an octave.
std::optional<double> Frequency(std::string_view note) {
    constexpr std::string_view letters = "C D EF G A B";  // each in the place of its semitone
    const size_t step = note.empty() || note[0] == ' ' ? std::string_view::npos : letters.find(note[0]);
    if (step == std::string_view::npos) return std::nullopt;
    int semitones = static_cast<int>(step);
    note.remove_prefix(1);
    if (note.starts_with('#') || note.starts_with('b')) {
        semitones += note[0] == '#' ? 1 : -1;
        note.remove_prefix(1);
    }
    if (note.size() != 1 || note[0] < '0' || note[0] > '9') return std::nullopt;
    semitones += 12 * (note[0] - '0');
    return 440 * std::exp2((semitones - 57) / 12.0);
}

class Reader {
public:
    Reader(const std::filesystem::path& content, SoundFile& result) : content(content), result(result) {}

    void ReadFile(const std::filesystem::path& path) {
        std::ifstream file(path);
        if (!file) throw std::runtime_error(fmt::format("{}: cannot be read", path.string()));
        result.sources.push_back(path);
        std::string line;
        for (int number = 1; std::getline(file, line); ++number) {
            words.clear();
            std::istringstream stream(line);
            for (std::string word; stream >> word && word[0] != '#';) words.push_back(word);
            next = 0;
            try {
                if (!words.empty()) ReadLine();
            } catch (const std::runtime_error& error) {
                throw std::runtime_error(fmt::format("{}:{}: {}", path.string(), number, error.what()));
            }
        }
    }

private:
    void ReadLine() {
        const std::string first = Take("a word");
        if (first == "use") {
            const std::string name = Take("BUNDLE/NAME");
            const size_t slash = name.find('/');
            if (slash == std::string::npos) throw std::runtime_error("use what? BUNDLE/NAME is expected");
            const auto used =
                content / name.substr(0, slash) / "sounds" / (name.substr(slash + 1) + ".sound");
            const size_t recipes = result.recipes.size();
            if (std::ranges::find(result.sources, used) != result.sources.end())
                throw std::runtime_error(fmt::format("{} is already in use", name));
            Reader(content, result).ReadFile(used);
            if (result.recipes.size() != recipes)
                throw std::runtime_error(
                    fmt::format("{} has clips: only a file of instruments can be used", name));
        } else if (first == "instrument") {
            instrument = &result.instruments[Take("the instrument's name")];
            recipe = nullptr;
        } else if (first == "clip") {
            recipe = &result.recipes.emplace_back();
            recipe->name = Take("the clip's name");
            if (recipe->name.find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789-") != std::string::npos)
                throw std::runtime_error("a clip's name may only have small letters, digits and dashes");
        } else if (recipe && first == "play") {
            ReadPhrase(recipe->phrases.emplace_back());
        } else if (recipe) {
            next = 0;
            ReadValues(*recipe, recipeWords);
        } else if (const auto wave = WaveNamed(first); wave && instrument) {
            Layer& layer = instrument->emplace_back();
            layer.wave = *wave;
            ReadValues(layer, layerWords);
        } else {
            throw std::runtime_error(fmt::format("'{}' is not known here", first));
        }
        if (next < words.size()) throw std::runtime_error(fmt::format("unexpected '{}'", words[next]));
    }

    void ReadPhrase(Phrase& phrase) {
        const std::string name = Take("an instrument");
        const auto found = result.instruments.find(name);
        if (found == result.instruments.end())
            throw std::runtime_error(fmt::format("there is no instrument '{}'", name));
        phrase.instrument = found->second;
        for (; next < words.size(); ++next) {
            const auto note = Frequency(words[next]);
            if (!note) break;
            phrase.notes.push_back(*note);
        }
        if (phrase.notes.empty()) throw std::runtime_error("no notes to play");
        ReadValues(phrase, phraseWords);
    }

    template <class T>
    void ReadValues(T& target, const Words<T>& known) {
        while (next < words.size()) {
            const std::string word = Take("a word");
            const auto found = std::ranges::find(known, word, [](const auto& entry) { return entry.first; });
            if (found == known.end()) throw std::runtime_error(fmt::format("'{}' is not known here", word));
            const std::string value = Take("a number");
            const auto number = ParseNumber<double>(value);
            if (!number)
                throw std::runtime_error(fmt::format("'{}' after '{}' is not a number", value, word));
            target.*found->second = *number;
        }
    }

    static std::optional<Wave> WaveNamed(std::string name) {
        name[0] = static_cast<char>(std::toupper(name[0]));
        return EnumFromName<Wave>(name);
    }

    std::string Take(std::string_view expected) {
        if (next == words.size()) throw std::runtime_error(fmt::format("{} is missing at the end", expected));
        return words[next++];
    }

    const std::filesystem::path& content;
    SoundFile& result;
    std::vector<std::string> words;
    size_t next = 0;
    Instrument* instrument = nullptr;
    SoundRecipe* recipe = nullptr;
};

}  // namespace

SoundFile SoundFile::Read(const std::filesystem::path& content, std::string_view bundle,
                          std::string_view name) {
    SoundFile result;
    Reader(content, result).ReadFile(content / bundle / "sounds" / fmt::format("{}.sound", name));
    return result;
}

}  // namespace engine
