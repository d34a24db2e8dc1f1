// Keno on several cards: they all meet one draw, and the round wins the sum of what they pay.
#pragma once

#include "keno/core/KenoGame.h"

namespace casino::keno {

class KorvelleKenoGame : public KenoGame {
public:
    int GetWinnings() const override;
    bool CanStart() const override;
    // The cards keep their own counts.
    void UpdatePickCount(int) override {}
    void ClearLastGame() override;

protected:
    void OnEnable() override;

    // Cards without a bet lose their picks.
    virtual void OnStartPressed();
};

}  // namespace casino::keno
