#include "keno/boards/ambrevo/round/AmbrevoKenoZP.h"

#include "engine/core/Random.h"

namespace casino::keno {

REGISTER_COMPONENT(AmbrevoKenoZP);

int AmbrevoKenoZP::MultiplierFor(int drawn) {
    int multiplier = 0, sum = 0;
    for (const int weight : multiplierDrawWeights) {
        ++multiplier;
        if ((sum += weight) >= drawn) break;
    }
    return multiplier;
}

void AmbrevoKenoZP::OnKenoDraw() {
    constexpr int total = std::accumulate(multiplierDrawWeights.begin(), multiplierDrawWeights.end(), 0);
    for (AmbrevoKenoBoardZPInfo& info : boardInfos)
        info = {.finalMultiplier = MultiplierFor(engine::TheRandom().Range(0, total))};
}

void AmbrevoKenoZP::UpdateCurrentMultiplier(int board, int multiplier) {
    boardInfos.at(static_cast<size_t>(board)).currentMultiplier = multiplier;
    OnMultiplierChanged.Raise(board, multiplier);
}

}  // namespace casino::keno
