// The view of a hand that wears a badge when it is drawn to four of a kind with a black jack.
#pragma once

#include "poker/framework/views/StandardSplitHandInterfaceBehaviour.h"

namespace casino::poker {

class BJ_SplitHandInterfaceBehaviour : public StandardSplitHandInterfaceBehaviour {
public:
    void ShowStandardEvaluation(HandResultType result) override;
    void HideHandIndicator() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void RemoveBug();

    engine::Ref<engine::SceneObject> bonusIndicator, bonusTopIndicator;
};

}  // namespace casino::poker
