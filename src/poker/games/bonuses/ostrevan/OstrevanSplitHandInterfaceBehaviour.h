// The view of a hand, whose result stands on a plate of another colour when it earns the bonus. A seal beside
// the cards says how much of the win that is.
#pragma once

#include <string>

#include "poker/framework/views/StandardNoSplitHandInterfaceBehaviour.h"

namespace casino::poker {

class OstrevanSplitHandInterfaceBehaviour : public StandardNoSplitHandInterfaceBehaviour {
public:
    void ShowStandardEvaluation(HandResultType result) override;
    void ShowWinnings(HandResultType result, int iWinnings) override;
    void HideHandIndicator() override;

protected:
    void Describe(engine::Fields& fields) override;
    virtual bool IsBonusResult(HandResultType result) const;

private:
    void ShowIndicator(HandResultType result);

    std::string bonusBackground, plainBackground;
    engine::Ref<engine::SceneObject> seal;  // may be left out
    engine::Ref<engine::Label> sealAmount;
};

}  // namespace casino::poker
