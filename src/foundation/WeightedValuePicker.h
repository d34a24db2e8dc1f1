// Chooses among values by chance, each as often as its weight says.
#pragma once

#include <concepts>
#include <numeric>
#include <stdexcept>
#include <vector>

#include "engine/core/Random.h"

namespace casino {

template <class T>
concept WeightedValue = requires(const T& value) {
    { value.Weight() } -> std::convertible_to<int>;
};

template <WeightedValue T>
class WeightedValuePicker {
public:
    explicit WeightedValuePicker(std::vector<T> newValues) : values(std::move(newValues)) {
        if (values.empty()) throw std::invalid_argument("There is nothing to pick from");
        for (const T& value : values) total += value.Weight();
    }

    // The first value when no weight is above 0.
    const T& GetValue(engine::Random& random = engine::TheRandom()) const {
        int left = random.Range(0, total);
        for (const T& value : values)
            if ((left -= value.Weight()) < 0) return value;
        return values.front();
    }

private:
    std::vector<T> values;
    int total = 0;
};

}  // namespace casino
