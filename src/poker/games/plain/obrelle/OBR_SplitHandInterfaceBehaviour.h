// The view of a hand that tells the pay table on the screen which row it has won.
#pragma once

#include "poker/framework/views/StandardSplitHandInterfaceBehaviour.h"

namespace casino::poker {

class OBR_SplitHandInterfaceBehaviour : public StandardSplitHandInterfaceBehaviour {
public:
    void ShowStandardEvaluation(HandResultType result) override;
    void HideHandIndicator() override;
};

}  // namespace casino::poker
