#include "poker/framework/kit/CarriedOver.h"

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
    std::istringstream stored(engine::ThePreferences().GetText(key));
    for (int& value : tracked)
        if (int read = 0; stored >> read) value = Checked(read);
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

void CarriedOver::Reset() {
    std::ranges::fill(Current(), rules.resting);
    Save();
}

void CarriedOver::Save() const {
    if (PlayMode::IsTraining()) return;
    engine::ThePreferences().SetText(key, fmt::format("{}", fmt::join(tracked, " ")));
    engine::ThePreferences().Save();
}

}  // namespace casino::poker
