#include "keno/features/EggField.h"

#include "engine/core/Random.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameStateIntercept.h"

namespace casino::keno {

int EggField::Lay(const std::function<bool(int)>& isPicked) {
    if (std::ssize(eggs) == maxEggs) return 0;
    std::array<int, KenoGame::highestNumber> free{};
    size_t count = 0;
    for (int number = 1; number <= KenoGame::highestNumber; ++number)
        if (!isPicked(number) && !HasEgg(number)) free[count++] = number;
    if (count == 0) return 0;
    eggs.push_back({free[static_cast<size_t>(engine::TheRandom().Range(0, static_cast<int>(count)))]});
    return eggs.back().number;
}

bool EggField::Hatch(int number) {
    const auto egg = std::ranges::find(eggs, number, &Egg::number);
    return egg != eggs.end() && !std::exchange(egg->isHatched, true);
}

bool EggField::HasEgg(int number) const {
    return std::ranges::find(eggs, number, &Egg::number) != eggs.end();
}

bool EggField::IsHatched(int number) const {
    const auto egg = std::ranges::find(eggs, number, &Egg::number);
    return egg != eggs.end() && egg->isHatched;
}

int EggField::Hatched() const { return static_cast<int>(std::ranges::count_if(eggs, &Egg::isHatched)); }

int EggField::Multiplier() const {
    constexpr std::array<int, maxEggs + 1> byHatched{1, 1, 4, 8};
    return byHatched[static_cast<size_t>(Hatched())];
}

engine::Routine EggField::LayInWaves(engine::Component& holder, std::function<void()> layWave, float pause) {
    KenoGameStateIntercept::instance->Lock(holder);
    for (int wave = 0; wave < maxEggs; ++wave) {
        if (wave > 0) co_await engine::Seconds(pause);
        layWave();
    }
    KenoGameStateIntercept::instance->Unlock(holder);
}

}  // namespace casino::keno
