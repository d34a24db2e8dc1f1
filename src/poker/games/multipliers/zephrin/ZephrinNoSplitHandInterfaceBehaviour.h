// The view of a hand whose indicator takes the colour that the listener chooses for its result, and spells a
// multiplied win out: 4 x 40 = 160.
#pragma once

#include "poker/framework/views/StandardNoSplitHandInterfaceBehaviour.h"

namespace casino::poker {

class ZephrinNoSplitHandInterfaceBehaviour : public StandardNoSplitHandInterfaceBehaviour {
public:
    ZephrinNoSplitHandInterfaceBehaviour() { winText = WinTextForm::MultiplierFirst; }

    void ShowStandardEvaluation(HandResultType result) override;
    // Takes the number of a colour, from 1 to 16.
    void SetCurrentHandIndicator(int iIndex) override;

protected:
    void Describe(engine::Fields& fields) override;

private:
    std::vector<engine::Color> indicatorColors;
};

}  // namespace casino::poker
