#include "keno/single/faldorn/FaldornKenoPaytableBoard.h"

#include "keno/core/KenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(FaldornKenoPaytableBoard);

bool FaldornKenoPaytableBoard::IsMultiplierActive() {
    return KenoGame::instance->GetMultiplier() > 1 && KenoGame::instance->IsWin();
}

void FaldornKenoPaytableBoard::UpdatedMultiplier() {
    if (IsMultiplierActive())
        ShowHeader(std::to_string(KenoGame::instance->GetGameData().Multiplier) + "X WIN");
}

void FaldornKenoPaytableBoard::OnHit(int newHits) {
    KenoPaytableBoard::OnHit(newHits);
    UpdatedMultiplier();
}

void FaldornKenoPaytableBoard::ClearBoard() {
    KenoPaytableBoard::ClearBoard();
    HideHeader();
}

}  // namespace casino::keno
