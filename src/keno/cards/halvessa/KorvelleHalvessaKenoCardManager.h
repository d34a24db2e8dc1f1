// Four cards that can be put back as the paid round left them, after free games.
#pragma once

#include "keno/cards/round/ViewSwitchCardManager.h"
#include "keno/features/DrawRecord.h"

namespace casino::keno {

class KorvelleHalvessaKenoCardManager : public ViewSwitchCardManager {
public:
    void ValueDrawn(int number) override;
    // The last draw that was paid for.
    const DrawRecord& GetPreBonusBoard() const { return preBonusBoard; }
    void ShowPreBonusCards();

protected:
    void OnEnable() override;

private:
    DrawRecord preBonusBoard;
};

}  // namespace casino::keno
