// The one random generator of the run: seeded by the system, set by tests and scripts. Game outcomes come
// from here.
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

    // Evenly spread over low to high; high itself never comes. An empty range gives low.
    int Range(int low, int high);
    // Evenly spread over 0 to 1; 1 itself never comes.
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
// For what only decorates, so that the speed of a game and its sparks change no outcome.
Random& TheDecorRandom();

}  // namespace engine
