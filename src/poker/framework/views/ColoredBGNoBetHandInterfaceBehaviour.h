// The view of a hand that is too small for words: a coloured background behind its cards marks its result.
#pragma once

#include "poker/framework/views/HandInterfaceBehaviour.h"

namespace casino::poker {

class ColoredBGNoBetHandInterfaceBehaviour : public HandInterfaceBehaviour {
public:
    void Enable() override { BaseEnable(); }
    void Disable() override { BaseDisable(); }
    void ShowStandardEvaluation(HandResultType result) override { ShowResult(result); }
    void ShowProspectiveEvaluation(int) override {}
    void ShowFinalEvaluation(HandResultType result) override { ShowResult(result); }
    void ShowWinnings(HandResultType result, int) override { ShowResult(result); }
    void HideHandIndicator() override;

protected:
    void Describe(engine::Fields& fields) override;
    virtual engine::Color GetResultColor(HandResultType) const { return engine::white; }

    engine::Ref<engine::Picture> ResultSprite;

private:
    void ShowResult(HandResultType result);
};

}  // namespace casino::poker
