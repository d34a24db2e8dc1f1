// The places of the guides of a paytable. No scene lists them for each game type: they follow from the rows.
#pragma once

#include <span>
#include <vector>

#include "poker/cards/HandResultType.h"

namespace casino::poker {

class SideCatConfigs {
public:
    struct SideCatInfo {
        enum class SideCatSize { Single, Double };

        HandResultType eval;
        SideCatSize size;

        int Places() const { return size == SideCatSize::Double ? 2 : 1; }
    };

    // Each column from its top.
    struct GameTypeConfiguration {
        std::vector<SideCatInfo> leftSideCatConfig, rightSideCatConfig;
    };

    // The first result, the top award, takes two places. The better half of the places is on the left.
    static GameTypeConfiguration For(std::span<const HandResultType> results, bool hasRightColumn) {
        using enum SideCatInfo::SideCatSize;
        GameTypeConfiguration layout;
        for (size_t index = 0; index < results.size(); ++index) {
            const bool isLeft = !hasRightColumn || index == 0 || index < results.size() / 2;
            (isLeft ? layout.leftSideCatConfig : layout.rightSideCatConfig)
                .push_back({results[index], index == 0 ? Double : Single});
        }
        return layout;
    }
};

}  // namespace casino::poker
