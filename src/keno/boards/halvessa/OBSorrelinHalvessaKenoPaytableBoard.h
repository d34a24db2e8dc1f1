// The pay table of the game with free games. Its last seven slots stand in a panel of their own, which lists
// the doubled pays while the free games last. After them, what they have won replaces their rule until the
// round is cleared.
#pragma once

#include "engine/ui/Label.h"
#include "keno/boards/displays/OBSorrelinKenoPaytableBoard.h"

namespace casino::keno {

class OBSorrelinHalvessaKenoPaytableBoard : public OBSorrelinKenoPaytableBoard {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    std::vector<size_t> GetTextGroupsTableLayout(size_t count) const override;

    bool isBonusShown = false;

private:
    void ShowBonus(bool isBonus);
    void ShowBonusWin(bool show);

    engine::Ref<engine::SceneObject> bonusRule, bonusWin;
    engine::Ref<engine::Label> bonusWinLabel;
};

}  // namespace casino::keno
