#include "keno/single/ways/ABRWayKenoPaytableBoard.h"

#include "engine/core/Fields.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/single/ways/ABRWayKenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(ABRWayKenoPaytableBoard);

namespace {

bool IsPlayed(size_t way) {
    return way < std::size(ABRWayKenoGame::ways) &&
           static_cast<int>(way) < KenoBettingSystem::instance->GetCurrentBet();
}

}  // namespace

void ABRWayKenoPaytableBoard::Describe(engine::Fields& fields) {
    KenoPaytableBoard::Describe(fields);
    fields("ways", paytableValues);
}

void ABRWayKenoPaytableBoard::UpdateNow() {
    const ABRWayKenoGame& game = *Instance<ABRWayKenoGame>();
    for (size_t way = 0; way < paytableValues.size(); ++way) {
        const bool isPlayed = IsPlayed(way);
        paytableValues[way]->RefreshRow(isPlayed, isPlayed ? game.GetHits(way) : 0,
                                        isPlayed ? game.GetPayout(way) : 0);
    }
}

void ABRWayKenoPaytableBoard::OnHit(int newHits) {
    KenoPaytableBoard::OnHit(newHits);
    UpdateNow();
}

engine::Routine ABRWayKenoPaytableBoard::DisplayWinnings() {
    std::vector<size_t> winners;
    for (size_t way = 0; way < paytableValues.size(); ++way)
        if (IsPlayed(way) && Instance<ABRWayKenoGame>()->GetPayout(way) > 0) winners.push_back(way);
    return FlashRows(std::move(winners));
}

void ABRWayKenoPaytableBoard::LightRow(size_t row, bool isLit) {
    paytableValues.at(row)->SetTextColor(isLit ? flashColor : normalColor);
}

}  // namespace casino::keno
