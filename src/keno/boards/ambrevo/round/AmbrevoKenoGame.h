// Keno on eight boards at once, each with its own picks, its own draw and its own multiplier. A board is paid
// at half its bet.
#pragma once

#include <array>
#include <vector>

#include "keno/boards/ambrevo/round/AmbrevoKenoZP.h"
#include "keno/core/KenoGame.h"

namespace casino::keno {

class AmbrevoKenoGame : public KenoGame {
public:
    // What a board wins before its multiplier. Half of an odd bet is rounded down.
    static int GetPay(int picks, int hits, int bet);

    const KenoDraw& GetDrawValues(int board) const { return drawValues.at(static_cast<size_t>(board)); }

    int GetWinnings() const override;
    bool CanStart() const override;
    void UpdatePickCount(int) override { OnPicksChanged(); }
    void OnPicksChanged() const;
    void StartDraw() override;
    void ClearLastGame() override;

private:
    std::array<KenoDraw, AmbrevoKenoZP::boardCount> drawValues;
};

}  // namespace casino::keno
