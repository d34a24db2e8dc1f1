// The one weighted draw: each entry of a list comes as often as its weight says.
#pragma once

#include <concepts>
#include <numeric>
#include <span>
#include <stdexcept>
#include <vector>

#include "engine/core/Random.h"

namespace casino {

// The index at this place in a list that repeats each index as often as its weight says; -1 beyond the end.
constexpr int IndexByWeight(std::span<const int> weights, int place) {
    for (int index = 0; index < std::ssize(weights); ++index)
        if ((place -= weights[index]) < 0) return index;
    return -1;
}

// Returns a drawn index, or 0 when no weight is above 0.
inline int DrawByWeight(std::span<const int> weights, engine::Random& random = engine::TheRandom()) {
    const int total = std::reduce(weights.begin(), weights.end());
    return total > 0 ? IndexByWeight(weights, random.Range(0, total)) : 0;
}

// The average of the values drawn in this way.
inline double AverageByWeight(std::span<const int> values, std::span<const int> weights) {
    return std::inner_product(weights.begin(), weights.end(), values.begin(), 0.0) /
           std::reduce(weights.begin(), weights.end());
}

template <class T>
concept WeightedValue = requires(const T& value) {
    { value.Weight() } -> std::convertible_to<int>;
};

// The same draw, for records that carry their weight.
template <WeightedValue T>
class WeightedValuePicker {
public:
    explicit WeightedValuePicker(std::vector<T> newValues) : values(std::move(newValues)) {
        if (values.empty()) throw std::invalid_argument("There is nothing to pick from");
        for (const T& value : values) weights.push_back(value.Weight());
    }

    const T& GetValue(engine::Random& random = engine::TheRandom()) const {
        return values[DrawByWeight(weights, random)];
    }

private:
    std::vector<T> values;
    std::vector<int> weights;
};

}  // namespace casino
