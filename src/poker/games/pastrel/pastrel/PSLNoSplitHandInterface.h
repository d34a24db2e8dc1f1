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
    // One with a white rim, which takes a colour; empty where the hand has that.
    std::string indicatorPicture;
};

}  // namespace casino::poker
