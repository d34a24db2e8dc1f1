// Keno with an offer of extra balls. When some of the picks have hit but not all, the round waits: the player
// may buy three of them for one more bet. It is then paid once, on all its hits.
#pragma once

#include "keno/core/KenoGame.h"

namespace casino::keno {

class YseldeKenoGame : public KenoGame {
public:
    static bool ShouldTriggerYselde(int picks, int hits);

    // The player's answers to the offer.
    void StartYselde();
    void CancelYselde();

    // Whether the extra balls are being turned over.
    bool IsBonusDraw() const { return isBonusDraw; }

protected:
    void DrawAnimationsComplete() override;

private:
    engine::Routine TriggerYselde();
    engine::Routine DrawExtraBalls();

    bool isBonusDraw = false;
};

}  // namespace casino::keno
