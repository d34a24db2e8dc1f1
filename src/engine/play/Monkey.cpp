#include "engine/play/Monkey.h"

#include <fmt/ranges.h>

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/World.h"
#include "engine/play/ScriptPlayer.h"
#include "engine/ui/Input.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextField.h"

namespace engine {

namespace {

constexpr size_t stepsShown = 100;

// What people write into fields, and what they should not.
constexpr std::string_view writings[] = {
    "Greta",
    "greta@example.com",
    "secret123",
    "7",
    "2026",
    "-1",
    "0",
    "99999999999",
    "O'Neill",
    "Zo\u00eb \U0001f340",
    "<b>loud</b> & {n}",
    " ",
    "a very long name that goes on and on",
    "%s%n\\",
};
constexpr std::string_view keys[] = {"Return", "Escape", "Tab",     "Shift+Tab", "Space",
                                     "Left",   "Right",  "Up",      "Down",      "Backspace",
                                     "Delete", "Home",   "PageDown"};

std::string KindOf(const SceneObject& object) {
    std::string kind;
    for (const char letter : object.Path()) {
        const bool isDigit = letter >= '0' && letter <= '9';
        if (!isDigit)
            kind += letter;
        else if (!kind.ends_with('#'))
            kind += '#';
    }
    return kind;
}

}  // namespace

void Monkey::Play(double seconds) {
    const double end = TheWorld().Now() + seconds;
    try {
        while (TheWorld().Now() < end) Act();
    } catch (const DriverFailure&) {
        const size_t first = steps.size() - std::min(steps.size(), stepsShown);
        log::Info("What the monkey did before that:\n{}",
                  fmt::join(steps.begin() + static_cast<std::ptrdiff_t>(first), steps.end(), "\n"));
        throw;
    }
}

void Monkey::Act() {
    const double mood = random.Unit();
    if (mood < 0.08) {
        PressKey();
    } else if (Touchable* target = Choose()) {
        Touch(*target);
    }
    // Mostly short pauses, now and then a long one.
    const double pause = random.Unit() < 0.1 ? 2 * random.Unit() : 0.25 * random.Unit();
    const int frames = 1 + static_cast<int>(pause / Driver::frameLength);
    Note(fmt::format("wait {:.3f}", frames * Driver::frameLength));
    for (int frame = 0; frame < frames; ++frame) driver.Frame();
}

std::vector<Monkey::Choice> Monkey::LookAround() const {
    std::vector<Choice> choices;
    std::map<std::string, int> members;
    for (const auto& object : TheWorld().Outermost())
        for (Touchable* touchable : object->GetAll<Touchable>(false)) {
            if (!touchable->IsAlive()) continue;
            choices.push_back({touchable, KindOf(touchable->Object()), 1});
            ++members[choices.back().kind];
        }
    for (Choice& choice : choices) {
        const auto known = touched.find(choice.kind);
        choice.interest = 1.0 / members[choice.kind] / (1 + (known == touched.end() ? 0 : known->second));
        const auto* field = dynamic_cast<TextField*>(choice.touchable);
        if (field && field->Text().empty()) choice.interest += 0.3;
    }
    return choices;
}

Touchable* Monkey::Choose() {
    std::vector<Choice> choices = LookAround();
    while (!choices.empty()) {
        double sum = 0;
        for (const Choice& choice : choices) sum += choice.interest;
        double left = sum * random.Unit();
        auto chosen = choices.begin();
        while (chosen + 1 != choices.end() && (left -= chosen->interest) > 0) ++chosen;
        if (AimAt(chosen->touchable->Object()).obstacle.empty()) {
            ++touched[chosen->kind];
            return chosen->touchable;
        }
        choices.erase(chosen);
    }
    return nullptr;
}

void Monkey::Touch(Touchable& target) {
    const std::string path = target.Object().Path();
    const bool isField = dynamic_cast<TextField*>(&target);
    if (dynamic_cast<Slider*>(&target) || random.Unit() < 0.1) {
        const Vec2 by{static_cast<float>(random.Range(-400, 401)),
                      static_cast<float>(random.Range(-300, 301))};
        Note(fmt::format("drag {} {} {}", path, by.x, by.y));
        driver.DragFrom(AimAt(target.Object()).point, by);
    } else {
        Note("tap " + path);
        driver.TapAt(AimAt(target.Object()).point);
    }
    if (isField) FillIn();
}

void Monkey::FillIn() {
    if (!TheInput().Focused()) return;
    const std::string_view text = writings[random.Range(0, std::size(writings))];
    Note("type " + QuotedForScript(text));
    driver.Type(text);
    if (random.Unit() < 0.3) PressKey();
}

void Monkey::PressKey() {
    const std::string_view key = keys[random.Range(0, std::size(keys))];
    Note(fmt::format("key {}", key));
    driver.Key(key);
}

void Monkey::Note(std::string step) {
    log::Debug("played: {}", step);
    steps.push_back(std::move(step));
}

}  // namespace engine
