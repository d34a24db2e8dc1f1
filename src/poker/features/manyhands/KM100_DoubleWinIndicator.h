// One row of the results of many hands: a result in its colour, how many hands have it, and what each wins.
#pragma once

#include <vector>

#include "engine/ui/Picture.h"
#include "poker/features/manyhands/KM100_SingleWinIndicator.h"

namespace casino::poker {

class KM100_DoubleWinIndicator : public KM100_SingleWinIndicator {
public:
    int NumInstances = 0;
    HandResultType ResultShown = HandResultType::Nothing;

    // The result Nothing shows the row again as it was.
    void Show(HandResultType result, int winnings) override;
    void SetColor(engine::Color color);
    void ZeroInstances() { NumInstances = 0; }
    void AddInstance();

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Ref<engine::Label> NumInstancesLabel;
    engine::Ref<engine::Picture> frame;
};

}  // namespace casino::poker
