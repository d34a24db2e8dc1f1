// Random numbers. All game outcomes come from TheRandom, which the system seeds, or a test or script.
#pragma once

#include <cstdint>
#include <limits>
#include <span>
#include <utility>

namespace engine {

class Random {
public:
    using result_type = uint64_t;

    Random();
    explicit Random(uint64_t seed) { Seed(seed); }

    void Seed(uint64_t seed);

    // Evenly spread from low up to, but not including, high. An empty range gives low.
    int Range(int low, int high);
    // Evenly spread from 0 up to, but not including, 1.
    double Unit();

    template <class T>
    void Shuffle(std::span<T> items) {
        for (size_t left = items.size(); left > 1; --left)
            std::swap(items[left - 1], items[static_cast<size_t>(Range(0, static_cast<int>(left)))]);
    }

    // For the standard library's distributions.
    static constexpr uint64_t min() { return 0; }
    static constexpr uint64_t max() { return std::numeric_limits<uint64_t>::max(); }
    uint64_t operator()();

private:
    uint64_t state[4];
};

Random& TheRandom();
// For what only decorates, so that neither the speed of a game nor its sparks change an outcome.
Random& TheDecorRandom();

}  // namespace engine
