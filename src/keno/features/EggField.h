// The eggs on one card or board, by their numbers: laid on spots that the player did not pick, hatched by the
// balls that fall on them. Two hatched eggs multiply the win by 4, three by 8.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/Component.h"

namespace casino::keno {

class EggField {
public:
    struct Egg {
        int number;
        bool isHatched = false;
    };
    static constexpr int maxEggs = 3;

    // Lays one on a random spot and returns its number; 0 when the field is full or no spot is free.
    int Lay(const std::function<bool(int number)>& isPicked);
    // Whether an egg lay there and has hatched now.
    bool Hatch(int number);
    void Clear() { eggs.clear(); }

    // In the order in which they were laid.
    const std::vector<Egg>& Eggs() const { return eggs; }
    bool HasEgg(int number) const;
    bool IsHatched(int number) const;
    int Hatched() const;
    int Multiplier() const;

    // Holds the round back while `layWave` is called once for each egg of a field, with a pause in between.
    // To be started by the game's KenoGameStateIntercept, before it passes `Draw` on.
    static engine::Routine LayInWaves(engine::Component& holder, std::function<void()> layWave, float pause);

private:
    std::vector<Egg> eggs;
};

}  // namespace casino::keno
