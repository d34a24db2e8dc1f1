// The view of a hand that earns picks with four of a kind: the draw waits while a badge announces them.
#pragma once

#include "poker/framework/views/StandardSplitHandInterfaceBehaviour.h"

namespace casino::poker {

class TLVSplitHandInterfaceBehaviour : public StandardSplitHandInterfaceBehaviour {
public:
    void ShowStandardEvaluation(HandResultType Result) override;
    void HideHandIndicator() override;
    void SetBlinkIndicators(bool blink);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    int GetNumberOfBonusPicks() const;
    engine::Routine AnnounceBonus(int handPicks);
    void RemoveBonusIndicator() { bonusIndicator->SetActive(false); }

    engine::Ref<engine::SceneObject> bonusIndicator;  // with an Animator
    engine::Ref<engine::Label> picksNumber, picksWord;
};

}  // namespace casino::poker
