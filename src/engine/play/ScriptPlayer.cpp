#include "engine/play/ScriptPlayer.h"

#include <iostream>

#include "engine/Engine.h"
#include "engine/EnumName.h"
#include "engine/Log.h"
#include "engine/Numbers.h"
#include "engine/core/Random.h"
#include "engine/devices/DeviceGallery.h"
#include "engine/play/Driver.h"
#include "engine/play/Monkey.h"
#include "engine/ui/Input.h"

namespace engine {

namespace {

using Word = ScriptPlayer::Word;
using Words = std::vector<Word>;

struct Play {
    Driver& driver;
    Monkey& monkey;
    std::ostream& output;
    const std::function<void(const std::string&)>& takeShot;
};

// A step's name, the words that it needs, and what it does with them.
struct Action {
    std::string_view usage;
    void (*run)(const Play& play, const Words& words);

    std::string_view Name() const { return usage.substr(0, usage.find(' ')); }
};

std::optional<float> ToNumber(const Word& word) {
    return word.isQuoted ? std::nullopt : ParseNumber<float>(word.text);
}

std::optional<Condition> ToCondition(const Word& word) {
    if (word.isQuoted) return word.text;
    constexpr std::pair<std::string_view, Is> states[] = {
        {"shown", Is::Shown}, {"gone", Is::Gone}, {"alive", Is::Alive}, {"dead", Is::Dead}};
    for (const auto& [name, state] : states)
        if (word.text == name) return state;
    return std::nullopt;
}

Target ToTarget(const Word& word) {
    Target target("", {});
    target.name = word.text;
    target.isText = word.isQuoted;
    return target;
}

void PrintLog(const Play& play, const Words&) {
    for (const log::Line& line : log::Lines())
        play.output << EnumName(line.level) << ": " << line.text << '\n';
}

constexpr Action actions[] = {
    {"scene NAME", [](const Play& play, const Words& words) { play.driver.Open(words[0].text); }},
    {"tap TARGET", [](const Play& play, const Words& words) { play.driver.Tap(ToTarget(words[0])); }},
    {"drag TARGET DX DY",
     [](const Play& play, const Words& words) {
         play.driver.Drag(ToTarget(words[0]), {*ToNumber(words[1]), *ToNumber(words[2])});
     }},
    {"wheel TARGET NUMBER",
     [](const Play& play, const Words& words) {
         TheInput().Wheel(Driver::Find(ToTarget(words[0])).WorldPosition(), {0, *ToNumber(words[1])});
         play.driver.Frame();
     }},
    {"drop FILE",
     [](const Play& play, const Words& words) {
         DeviceGallery::OnFileDropped.Raise(words[0].text);
         play.driver.Frame();
     }},
    {"type \"TEXT\"", [](const Play& play, const Words& words) { play.driver.Type(words[0].text); }},
    {"seed NUMBER",
     [](const Play&, const Words& words) {
         TheRandom().Seed(static_cast<uint64_t>(std::abs(*ToNumber(words[0]))));
     }},
    {"key NAME", [](const Play& play, const Words& words) { play.driver.Key(words[0].text); }},
    {"wait SECONDS", [](const Play& play, const Words& words) { play.driver.Wait(*ToNumber(words[0])); }},
    {"until TARGET CONDITION",
     [](const Play& play, const Words& words) {
         play.driver.Until(ToTarget(words[0]), *ToCondition(words[1]));
     }},
    {"expect TARGET CONDITION",
     [](const Play&, const Words& words) { Driver::Expect(ToTarget(words[0]), *ToCondition(words[1])); }},
    {"print TARGET",
     [](const Play& play, const Words& words) { play.output << Driver::Text(ToTarget(words[0])) << '\n'; }},
    {"tree", [](const Play& play, const Words&) { play.output << Driver::Tree(); }},
    {"log", PrintLog},
    {"shot FILE",
     [](const Play& play, const Words& words) {
         play.takeShot ? play.takeShot(words[0].text) : Driver::Shot(words[0].text);
     }},
    {"play SECONDS", [](const Play& play, const Words& words) { play.monkey.Play(*ToNumber(words[0])); }},
};

bool Fits(std::string_view wanted, const Word& word) {
    if (wanted == "DX" || wanted == "DY" || wanted == "SECONDS" || wanted == "NUMBER")
        return ToNumber(word).has_value();
    if (wanted == "CONDITION") return ToCondition(word).has_value();
    if (wanted == "\"TEXT\"") return word.isQuoted;
    return true;
}

bool Fits(const Action& action, const Words& words) {
    std::string_view usage = action.usage;
    size_t count = 0;
    while (usage.find(' ') != std::string_view::npos) {
        usage.remove_prefix(usage.find(' ') + 1);
        if (count == words.size() || !Fits(usage.substr(0, usage.find(' ')), words[count])) return false;
        ++count;
    }
    return count == words.size();
}

// Takes the next word from a line. Nothing at its end.
std::optional<Word> TakeWord(std::istream& line) {
    char letter = 0;
    if (!(line >> letter)) return std::nullopt;
    Word word{"", letter == '"'};
    if (!word.isQuoted) {
        line.unget();
        line >> word.text;
        return word;
    }
    while (line.get(letter) && letter != '"') {
        if (letter == '\\' && line.get(letter) && letter == 'n') letter = '\n';
        word.text += letter;
    }
    if (!line) throw DriverFailure("a text lacks its closing quote");
    return word;
}

}  // namespace

struct ScriptPlayer::Step {
    int line;
    std::string text;
    const Action* action;
    Words words;
};

ScriptPlayer::ScriptPlayer(std::istream& script, std::string name) : name(std::move(name)) {
    int number = 0;
    for (std::string line; std::getline(script, line);) {
        ++number;
        const size_t start = line.find_first_not_of(" \t\r");
        if (start == std::string::npos || line[start] == '#') continue;
        line = line.substr(start, line.find_last_not_of(" \t\r") + 1 - start);
        steps.push_back({number, line, nullptr, {}});
        Guard(steps.back(), [&] { Parse(steps.back()); });
    }
}

ScriptPlayer::~ScriptPlayer() = default;

void ScriptPlayer::Parse(Step& step) {
    std::istringstream line(step.text);
    const std::string verb = TakeWord(line)->text;
    while (auto word = TakeWord(line)) step.words.push_back(std::move(*word));
    step.action = std::ranges::find(actions, verb, &Action::Name);
    if (step.action == std::end(actions)) throw DriverFailure("there is no such step");
    if (!Fits(*step.action, step.words)) throw DriverFailure(fmt::format("usage: {}", step.action->usage));
}

template <class Work>
void ScriptPlayer::Guard(const Step& step, const Work& work) const try {
    work();
} catch (const std::exception& error) {
    throw DriverFailure(fmt::format("{}:{}: {}: {}", name, step.line, step.text, error.what()));
}

bool ScriptPlayer::BeginsWithScene() const {
    return !steps.empty() && steps.front().action->Name() == "scene";
}

void ScriptPlayer::Play(Driver& driver, uint64_t seed, std::ostream& output) const {
    Monkey monkey(driver, seed);
    for (const Step& step : steps) {
        Guard(step, [&] { step.action->run({driver, monkey, output, takeShot}, step.words); });
        output.flush();
    }
}

std::string QuotedForScript(std::string_view text) {
    std::string quoted = "\"";
    for (const char letter : text) {
        if (letter == '"' || letter == '\\') quoted += '\\';
        if (letter == '\n')
            quoted += "\\n";
        else
            quoted += letter;
    }
    return quoted + '"';
}

int PlayScript(const std::filesystem::path& file, uint64_t seed, const std::string& firstScene) {
    Driver driver(seed);
    driver.drawsAll = true;
    int exitCode = 0;
    try {
        if (log::ErrorCount() > 0) throw DriverFailure("the app did not start without errors");
        std::ifstream text(file);
        if (!text) throw DriverFailure("cannot read " + file.string());
        const ScriptPlayer script(text, file.filename());
        if (!script.BeginsWithScene()) driver.Open(firstScene);
        script.Play(driver, seed, std::cout);
    } catch (const DriverFailure& failure) {
        std::cerr << failure.what() << std::endl;
        exitCode = 1;
    }
    std::cout << driver.Summary() << std::endl;
    return exitCode;
}

}  // namespace engine
