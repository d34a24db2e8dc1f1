#include "keno/single/ways/ABRWayKenoGame.h"

#include "keno/core/KenoGameStateManager.h"
#include "keno/single/ways/ABRWayKenoBoard.h"

namespace casino::keno {

REGISTER_COMPONENT(ABRWayKenoGame);

namespace {

int SumOver(const ABRWinCombination& way, const ABRWayKenoBoard::ByGroup& counts) {
    return std::inner_product(way.begin(), way.end(), counts.begin(), 0);
}

}  // namespace

int ABRWayKenoGame::GetHits(size_t way) const {
    return SumOver(ways[way], Instance<ABRWayKenoBoard>()->GetIndexHitCounts());
}

int ABRWayKenoGame::GetPayout(size_t way) const {
    const int marksForWin = SumOver(ways[way], Instance<ABRWayKenoBoard>()->GetGroupSizes());
    return KenoGameStateManager::instance->CalculateWinnings(marksForWin, GetHits(way), 1);
}

int ABRWayKenoGame::GetWinnings() const {
    int sum = 0;
    for (size_t way = 0; way < std::size(ways) && static_cast<int>(way) < gameData.Bet; ++way)
        sum += GetPayout(way);
    return sum;
}

}  // namespace casino::keno
