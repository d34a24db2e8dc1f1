// The pay table of the game with free games. Its last seven slots stand in a panel of their own, which lists
// the doubled pays while the free games last.
#pragma once

#include "keno/boards/displays/OBSorrelinKenoPaytableBoard.h"

namespace casino::keno {

class OBSorrelinHalvessaKenoPaytableBoard : public OBSorrelinKenoPaytableBoard {
protected:
    void OnEnable() override;
    std::vector<size_t> GetTextGroupsTableLayout(size_t count) const override;

    bool isBonusShown = false;

private:
    void ShowBonus(bool isBonus);
};

}  // namespace casino::keno
