// Quelder's grid, which multiplies what each line wins, and its view, which spells that out and sets the
// multiplier on fire.
#pragma once

#include "poker/features/reels/SpinHandInterfaceBehaviour.h"

namespace casino::poker {

class QuelderLineHand : public LineGame {
protected:
    int PayForLine(HandResultType result, int iLine) const override;
};

class QuelderHandInterface : public SpinHandInterfaceBehaviour {
public:
    // Does nothing while the doors of that column move.
    void Click(int i) override;
    std::string_view SetHandIndicatorLabel(HandResultType result) const override;

protected:
    std::string PayText(const HandMask& win) const override;
    void OnWinsShown(std::span<const HandMask> shown) override;
};

}  // namespace casino::poker
