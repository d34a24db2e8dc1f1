// Presents the fours of a kind with a black jack: the top award, which is held and drawn for the player when
// it is dealt, and the large badge of a round in which every hand has one. The pay table does the paying.
#pragma once

#include "poker/features/bonus/BonusManager.h"

namespace casino::poker {

class BJ_Bonus : public BonusManager {
public:
    static inline engine::Ref<BJ_Bonus> instance;

    void ShowTopIndicator(bool show);
    // It shows only when every hand has a black-jack result, in place of their own badges.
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
