// The multipliers of Ambrevo's boards. Each is drawn when the round begins, and grows towards that value with
// every multiplier ball that lands.
#pragma once

#include <array>

#include "engine/core/Component.h"

namespace casino::keno {

struct AmbrevoKenoBoardZPInfo {
    int finalMultiplier = 1;
    int currentMultiplier = 1;  // what wins are multiplied by
};

class AmbrevoKenoZP : public engine::Component {
public:
    static constexpr int boardCount = 8;
    static constexpr std::array multiplierDrawWeights{500, 350, 200, 150, 30};

    static inline engine::Ref<AmbrevoKenoZP> instance;
    // The index of a board, and its current multiplier.
    static inline engine::Event<int, int> OnMultiplierChanged;

    // For a number below the sum of the weights: the first multiplier at which their running sum reaches it.
    static int MultiplierFor(int drawn);

    void OnKenoDraw();
    void ResetBoardMultipliers() { boardInfos = {}; }
    int GetFinalMultiplierForBoard(int board) const {
        return boardInfos.at(static_cast<size_t>(board)).finalMultiplier;
    }
    int GetCurrentMultiplierForBoard(int board) const {
        return boardInfos.at(static_cast<size_t>(board)).currentMultiplier;
    }
    void UpdateCurrentMultiplier(int board, int multiplier);

protected:
    void OnWake() override { instance = *this; }

private:
    std::array<AmbrevoKenoBoardZPInfo, boardCount> boardInfos;
};

}  // namespace casino::keno
