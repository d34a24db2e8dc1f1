#include "poker/framework/kit/CarriedOver.h"

#include <charconv>
#include <span>
#include <sstream>

#include <fmt/ranges.h>

#include "engine/Engine.h"
#include "engine/store/Preferences.h"
#include "foundation/catalogue/PlayMode.h"

namespace casino::poker {

void CarriedOver::Open(std::string newKey, int count, Rules newRules) {
    key = std::move(newKey);
    rules = newRules;
    training.assign(static_cast<size_t>(count), rules.resting);
    tracked = training;
    const engine::Preferences& stored = engine::ThePreferences();
    if (rules.form == Form::List) return Read(stored.GetText(key), 0, tracked.size());
    for (size_t row = 0; row * rules.rowLength < tracked.size(); ++row) {
        const std::string rowKey = key + std::to_string(row);
        if (rules.form == Form::Numbers)
            tracked[row] = Checked(stored.GetInt(rowKey, rules.resting));
        else
            Read(stored.GetText(rowKey), row * rules.rowLength, rules.rowLength);
    }
}

void CarriedOver::Read(std::string text, size_t first, size_t count) {
    std::ranges::replace(text, '/', ' ');
    std::istringstream words(text);
    std::string word;
    for (size_t index = first; index < first + count && words >> word; ++index) {
        int read = rules.resting;
        std::from_chars(word.data(), word.data() + word.size(), read);
        tracked.at(index) = Checked(read);
    }
}

const std::vector<int>& CarriedOver::All() const { return PlayMode::IsTraining() ? training : tracked; }
std::vector<int>& CarriedOver::Current() { return PlayMode::IsTraining() ? training : tracked; }

int CarriedOver::Checked(int value) const {
    return value >= rules.lowest && value <= rules.highest ? value : rules.resting;
}

void CarriedOver::Set(int index, int value) {
    value = Checked(value);
    if (std::exchange(Current().at(static_cast<size_t>(index)), value) != value) Save();
}

void CarriedOver::SetAll(std::vector<int> values) {
    for (int& value : values) value = Checked(value);
    if (std::exchange(Current(), values) != values) Save();
}

void CarriedOver::Reset() {
    std::ranges::fill(Current(), rules.resting);
    Save();
}

void CarriedOver::Save() const {
    if (PlayMode::IsTraining()) return;
    engine::Preferences& stored = engine::ThePreferences();
    if (rules.form == Form::List) {
        stored.SetText(key, fmt::format("{}", fmt::join(tracked, " ")));
    } else {
        for (size_t row = 0; row * rules.rowLength < tracked.size(); ++row) {
            const std::string rowKey = key + std::to_string(row);
            const auto values = std::span(tracked).subspan(row * rules.rowLength, rules.rowLength);
            if (rules.form == Form::Numbers)
                stored.SetInt(rowKey, values.front());
            else
                stored.SetText(rowKey, fmt::format("/{}", fmt::join(values, "/")));
        }
    }
    stored.Save();
}

}  // namespace casino::poker
