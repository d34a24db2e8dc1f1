// The view of a hand that shows a result of the bonus rows on a plate of its own.
#pragma once

#include "poker/framework/views/StandardNoSplitHandInterfaceBehaviour.h"

namespace casino::poker {

class BonusResultView : public StandardNoSplitHandInterfaceBehaviour {
public:
    void ShowStandardEvaluation(HandResultType result) override;
    void ShowWinnings(HandResultType result, int iWinnings) override;
    // The result's short label, or its name if it has none.
    std::string_view SetHandIndicatorLabel(HandResultType result) const override;

protected:
    void Describe(engine::Fields& fields) override;
    virtual std::string BonusPlateFor(HandResultType) const { return plate + "-bonus"; }

    std::string plate;  // the plate of all other results

private:
    void LayPlate(HandResultType result);
};

}  // namespace casino::poker
