// The display of the black-jack bonus, which four of a kind with a black jack earns. It announces a dealt top
// award, and holds and draws it for the player; a large badge marks a draw in which every hand has earned the
// bonus. The pay table does the paying.
#pragma once

#include "poker/features/bonus/BonusManager.h"

namespace casino::poker {

class BJ_Bonus : public BonusManager {
public:
    static inline engine::Ref<BJ_Bonus> instance;

    void ShowTopIndicator(bool show);
    // The large badge replaces those of the hands, and is shown only if every hand has a black-jack result.
    void ShowBugIndicator(bool show);

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;

private:
    static bool AllBonusHands();
    engine::Routine MimicTopAward();
    engine::Routine HideBlackJackIndicator();

    engine::Ref<engine::SceneObject> topIndicator, largeBadge;
    engine::RunningRoutine hiding;
};

}  // namespace casino::poker
