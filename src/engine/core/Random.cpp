#include "engine/core/Random.h"

#include "engine/core/RunState.h"

namespace engine {

Random::Random() {
    std::random_device device;
    Seed(uint64_t{device()} << 32 | device());
}

void Random::Seed(uint64_t seed) {
    // Spreads any seed, 0 included, over the whole state.
    for (uint64_t& word : state) {
        seed += 0x9e3779b97f4a7c15;
        uint64_t mixed = seed;
        mixed = (mixed ^ (mixed >> 30)) * 0xbf58476d1ce4e5b9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94d049bb133111eb;
        word = mixed ^ (mixed >> 31);
    }
}

// xoshiro256**
uint64_t Random::operator()() {
    const uint64_t result = std::rotl(state[1] * 5, 7) * 9;
    const uint64_t shifted = state[1] << 17;
    state[2] ^= state[0];
    state[3] ^= state[1];
    state[1] ^= state[2];
    state[0] ^= state[3];
    state[2] ^= shifted;
    state[3] = std::rotl(state[3], 45);
    return result;
}

int Random::Range(int low, int high) {
    if (high <= low) return low;
    // Multiply and shift, with the few values thrown away that would favour some results.
    const uint32_t size = static_cast<uint32_t>(high) - static_cast<uint32_t>(low);
    uint64_t product = uint64_t{static_cast<uint32_t>((*this)() >> 32)} * size;
    if (static_cast<uint32_t>(product) < size) {
        const uint32_t threshold = -size % size;
        while (static_cast<uint32_t>(product) < threshold)
            product = uint64_t{static_cast<uint32_t>((*this)() >> 32)} * size;
    }
    return static_cast<int>(static_cast<uint32_t>(low) + static_cast<uint32_t>(product >> 32));
}

double Random::Unit() { return static_cast<double>((*this)() >> 11) * 0x1.0p-53; }

Random& TheRandom() {
    static Random random;
    return random;
}

Random& TheDecorRandom() {
    struct Decor {
        Random random{0};
    };
    return RunState<Decor>().random;
}

}  // namespace engine
