// Keno played in ways. The picks fall into three groups; a way is one, two or all of them, and pays like a
// card of its own at one credit. A bet of n plays the first n ways.
#pragma once

#include "keno/core/KenoGame.h"

namespace casino::keno {

// Whether the groups A, B and C belong to a way.
using ABRWinCombination = std::array<bool, 3>;

class ABRWayKenoGame : public KenoGame {
public:
    static constexpr ABRWinCombination ways[] = {{1, 0, 0}, {0, 1, 0}, {0, 0, 1}, {1, 1, 0},
                                                 {1, 0, 1}, {0, 1, 1}, {1, 1, 1}};

    int GetWinnings() const override;
    int GetHits(size_t way) const;
    int GetPayout(size_t way) const;
};

}  // namespace casino::keno
