// The rules of Drelvin: which wheel a dealt result wins, and what that wheel pays.
#pragma once

#include <array>
#include <cstdint>

#include "poker/cards/HandResultType.h"

namespace casino::poker {

enum class WheelType : uint8_t { None, Bronze, Silver, Gold };

class DrelvinActivation {
public:
    static constexpr int segmentCount = 11;
    using BySegment = std::array<int, segmentCount>;
    static constexpr BySegment segmentWeights{1, 2, 3, 5, 6, 7, 9, 10, 12, 19, 25};

    static WheelType GetBonusActivation(HandResultType dealt, bool areDeucesWild);
    // In credits, the highest first.
    static BySegment GetPrizes(WheelType type, bool areDeucesWild);
};

}  // namespace casino::poker
