// The view of a Pastrel hand: its indicator has the colour of its result, and shows the win with the
// multiplier in it.
#pragma once

#include "poker/framework/views/StandardNoSplitHandInterfaceBehaviour.h"

namespace casino::poker {

class PSLNoSplitHandInterface : public StandardNoSplitHandInterfaceBehaviour {
public:
    PSLNoSplitHandInterface() { winText = WinTextForm::Product; }

    void ShowStandardEvaluation(HandResultType result) override;
    void ShowFinalEvaluation(HandResultType result) override;
    void SetHandIndicatorColor(HandResultType result);

protected:
    void Describe(engine::Fields& fields) override;
    virtual bool SoundsItsWin() const;

private:
    // A picture with a white rim, to be tinted; empty where the hand's own picture already has one.
    std::string indicatorPicture;
};

}  // namespace casino::poker
