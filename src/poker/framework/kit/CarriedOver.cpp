#include "poker/framework/kit/CarriedOver.h"

#include <algorithm>
#include <charconv>
#include <sstream>

#include <fmt/ranges.h>

#include "engine/Engine.h"
#include "engine/store/Preferences.h"
#include "foundation/catalogue/PlayMode.h"

namespace casino::poker {

void CarriedOver::Open(std::string newKey, int count, Rules newRules) {
    if (newRules.form == Form::Numbers) {
        std::vector<Entry> numbered;
        for (int index = 0; index < count; ++index)
            numbered.push_back({newKey + std::to_string(index), newRules});
        return Open(std::move(numbered));
    }
    key = std::move(newKey);
    rules = newRules;
    entries.clear();
    tracked = training = AtRest(count);
    const engine::Preferences& stored = engine::ThePreferences();
    if (rules.form == Form::List) return Read(stored.GetText(key), 0, tracked.size());
    for (size_t row = 0; row * rules.rowLength < tracked.size(); ++row)
        Read(stored.GetText(key + std::to_string(row)), row * rules.rowLength, rules.rowLength);
}

void CarriedOver::Open(std::vector<Entry> newEntries) {
    entries = std::move(newEntries);
    tracked = training = AtRest(entries.size());
    const engine::Preferences& stored = engine::ThePreferences();
    for (size_t index = 0; index < entries.size(); ++index) {
        const auto& [name, own] = entries[index];
        const auto read = own.words.empty()
                              ? stored.GetInt(name, own.resting)
                              : std::ranges::find(own.words, stored.GetText(name)) - own.words.begin();
        tracked[index] = Checked(index, static_cast<int>(read));
    }
}

void CarriedOver::Read(std::string text, size_t first, size_t count) {
    std::ranges::replace(text, '/', ' ');
    std::ranges::replace(text, rules.separator, ' ');
    std::istringstream words(text);
    std::string word;
    for (size_t index = first; index < first + count && words >> word; ++index) {
        int read = rules.resting;
        std::from_chars(word.data(), word.data() + word.size(), read);
        tracked.at(index) = Checked(index, read);
    }
}

const std::vector<int>& CarriedOver::All() const { return PlayMode::IsTraining() ? training : tracked; }
std::vector<int>& CarriedOver::Current() { return PlayMode::IsTraining() ? training : tracked; }

std::vector<int> CarriedOver::AtRest(size_t count) const {
    std::vector<int> values;
    for (size_t index = 0; index < count; ++index) values.push_back(RulesOf(index).resting);
    return values;
}

int CarriedOver::Checked(size_t index, int value) const {
    const Rules& own = RulesOf(index);
    const bool isSound = !own.words.empty()     ? value >= 0 && value < std::ssize(own.words)
                         : !own.allowed.empty() ? std::ranges::count(own.allowed, value) > 0
                                                : value >= own.lowest && value <= own.highest;
    return isSound ? value : own.resting;
}

void CarriedOver::Set(int index, int value) {
    value = Checked(index, value);
    if (std::exchange(Current().at(static_cast<size_t>(index)), value) != value) Save();
}

void CarriedOver::SetAll(std::vector<int> values) {
    for (size_t index = 0; index < values.size(); ++index) values[index] = Checked(index, values[index]);
    if (std::exchange(Current(), values) != values) Save();
}

void CarriedOver::Reset() {
    Current() = AtRest(Current().size());
    Save();
}

void CarriedOver::Save() const {
    if (PlayMode::IsTraining()) return;
    engine::Preferences& stored = engine::ThePreferences();
    if (!entries.empty()) {
        for (size_t index = 0; index < entries.size(); ++index) {
            const auto& [name, own] = entries[index];
            if (own.words.empty())
                stored.SetInt(name, tracked.at(index));
            else
                stored.SetText(name, std::string(own.words[tracked.at(index)]));
        }
    } else if (rules.form == Form::List) {
        stored.SetText(key, fmt::format("{}", fmt::join(tracked, std::string(1, rules.separator))));
    } else {
        for (size_t row = 0; row * rules.rowLength < tracked.size(); ++row) {
            const auto values = std::span(tracked).subspan(row * rules.rowLength, rules.rowLength);
            stored.SetText(key + std::to_string(row), fmt::format("/{}", fmt::join(values, "/")));
        }
    }
    stored.Save();
}

}  // namespace casino::poker
