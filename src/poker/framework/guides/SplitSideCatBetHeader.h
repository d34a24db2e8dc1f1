// The bet that the pays of a column of guides belong to: one number, or two while hands play different bets.
#pragma once

#include "engine/core/Component.h"

namespace engine {
class Label;
}

namespace casino::poker {

class SplitSideCatBetHeader : public engine::Component {
public:
    void SetBet(int lower, int higher);

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Ref<engine::SceneObject> split, nonSplit;
    engine::Ref<engine::Label> nonSplitBetLabel, lowerBetLabel, higherBetLabel;
};

}  // namespace casino::poker
