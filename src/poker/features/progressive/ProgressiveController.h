// Jackpots that grow with every deal and with time, and drop back when they are won: one value in credits for
// each level, of which the whole credits are shown and paid. The values in use are the server's or the
// device's, and only the device's change. Training has a set of its own.
#pragma once

#include <algorithm>
#include <cmath>
#include <limits>
#include <vector>

#include <fmt/format.h>

#include "engine/Numbers.h"
#include "engine/core/Event.h"
#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "foundation/catalogue/PlayMode.h"

namespace casino::poker {

enum class ProgressiveGameType : uint8_t { LocallyManaged, ServerManaged };

template <class Level>
struct ProgressiveValue {
    Level level{};
    double value = 0;  // credits, to a thousandth
};

// In a scene: "Minor:500", "Minor:0.1".
template <class Level>
void ReadField(ProgressiveValue<Level>& entry, std::string_view text, const engine::SceneObject& from) {
    const std::vector<std::string_view> parts = engine::SplitList(text, ':');
    if (parts.size() != 2) throw engine::FieldError("a level and its value are written as Minor:500");
    engine::ReadField(entry.level, parts[0], from);
    engine::ReadField(entry.value, parts[1], from);
}

template <class Level>
requires std::is_enum_v<Level>
class ProgressiveController {
public:
    using Values = std::vector<ProgressiveValue<Level>>;

    struct ConstructorParams {
        ProgressiveGameType StartingType = ProgressiveGameType::LocallyManaged;
        Values InitialValues, LocallyManagedTimeIncrease, DealIncreases, ResetValues;
    };

    // Raised with a level and its credits, for the set of values in use.
    engine::Event<Level, int> OnProgressiveChanged;

    // The levels grow in the order of the initial values; those that have none follow, and begin at 0.
    ProgressiveController(ConstructorParams given, std::initializer_list<Level> allLevels)
        : params(std::move(given)), gameType(params.StartingType) {
        const auto add = [this](Level level) {
            if (!Find(local, level)) local.push_back({level, Find(params.InitialValues, level).value_or(0)});
        };
        for (const auto& initial : params.InitialValues) add(initial.level);
        for (const Level level : allLevels) add(level);
        server = training = local;
    }

    int GetValue(Level level) const { return static_cast<int>(Find(InUse(), level).value_or(0)); }
    // "$1,250.00"
    std::string GetCreditValue(Level level, double creditValue) const {
        const int64_t cents = std::llround(GetValue(level) * creditValue * 100);
        return fmt::format("${}.{:02}", engine::Grouped(cents / 100), cents % 100);
    }

    void SetGameType(ProgressiveGameType type) {
        gameType = type;
        AnnounceValues();
    }
    // To be called when another set has come into use.
    void AnnounceValues() {
        for (const auto& entry : InUse()) OnProgressiveChanged.Raise(entry.level, GetValue(entry.level));
    }

    void OnDeal() {
        Grow(params.DealIncreases, [](double increase) { return increase; });
    }
    void OnProgressiveIncrease() {
        Grow(params.LocallyManagedTimeIncrease,
             [](double most) -> double { return engine::TheRandom().Range(0, static_cast<int>(most) + 1); });
    }
    void ResetProgressive(Level level) {
        if (!IsLocal() || params.ResetValues.empty()) return;
        for (auto& entry : OwnValues())
            if (entry.level == level) Set(entry, Find(params.ResetValues, level).value_or(0));
    }

private:
    bool IsLocal() const { return gameType == ProgressiveGameType::LocallyManaged; }
    Values& OwnValues() { return PlayMode::IsTraining() ? training : local; }
    const Values& InUse() const { return !IsLocal() ? server : PlayMode::IsTraining() ? training : local; }

    // The last entry for a level counts.
    static std::optional<double> Find(const Values& values, Level level) {
        const auto found = std::find_if(values.rbegin(), values.rend(),
                                        [level](const auto& entry) { return entry.level == level; });
        return found == values.rend() ? std::nullopt : std::optional(found->value);
    }

    // Growth stops at the first level that has no increase.
    void Grow(const Values& increases, double (*amountOf)(double increase)) {
        if (!IsLocal()) return;
        for (auto& entry : OwnValues()) {
            const std::optional<double> increase = Find(increases, entry.level);
            if (!increase) return;
            Set(entry, entry.value + amountOf(*increase));
        }
    }

    // Rounded at each step, so that ten tenths make a credit.
    void Set(ProgressiveValue<Level>& entry, double value) {
        entry.value = std::clamp<double>(std::round(value * 1000) / 1000, 0, std::numeric_limits<int>::max());
        OnProgressiveChanged.Raise(entry.level, static_cast<int>(entry.value));
    }

    const ConstructorParams params;
    ProgressiveGameType gameType;
    Values local, training, server;
};

}  // namespace casino::poker
