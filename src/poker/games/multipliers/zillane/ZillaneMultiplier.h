// The rules of Zillane's two meters: what makes them grow, when they burst, and where they begin again.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <vector>

#include "engine/core/Random.h"
#include "foundation/catalogue/GameFamily.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker {

enum class ZillaneAnimal : uint8_t { goat, sheep, cow, pig, goldenPig };

struct ZillaneMeters {
    static constexpr int maxMultiplier = 36;
    static constexpr int bonusRestart = 12;  // what a golden pig brings with it

    std::array<int, 2> values{};  // left, right
    std::array<ZillaneAnimal, 2> animals{};
    int reserve = 0;  // what neither could hold

    static ZillaneMeters Fresh(int hands, engine::Random& random);
    // What does not fit goes to the other side, and from there into the reserve.
    void Grow(int side, int amount);
    // After a burst: a new animal, with as much of the reserve as it can hold.
    void Restart(int side, int hands, bool forceBonus, engine::Random& random);
};

// The numbers of one pay table.
struct ZillaneMultiplier {
    static constexpr int rangeCount = 10;

    struct Growth {
        int amount = 0;
        std::array<bool, 5> resultCards{};  // marked only in a hand that pays nothing
    };

    bool areDeucesWild = false;
    std::array<int, rangeCount> distributionWeights{};  // bursts in a thousand tests, by range

    static const ZillaneMultiplier& Of(GameFamily family);
    static int getDistributionRangeIndex(int multiplier);
    // Each hand's share of a burst.
    static std::vector<int> Spread(int total, int hands);

    int getAccumulationMultiplier(HandResultType result) const;
    Growth GrowthFor(HandResultType dealt, std::span<const int, 5> cards) const;
    bool willDistribute(int multiplier, engine::Random& random) const;
    // The side that bursts before this deal. The fuller one is tested first, or the right if they are equal.
    std::optional<int> DrawBurst(const ZillaneMeters& meters, engine::Random& random) const;
};

}  // namespace casino::poker
