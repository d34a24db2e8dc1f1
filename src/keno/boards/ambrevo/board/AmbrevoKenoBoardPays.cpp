#include "keno/boards/ambrevo/board/AmbrevoKenoBoardPays.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "keno/boards/ambrevo/board/AmbrevoKenoBoard.h"
#include "keno/boards/ambrevo/round/AmbrevoKenoGame.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(AmbrevoKenoBoardPays);

void AmbrevoKenoBoardPays::Describe(engine::Fields& fields) {
    fields("currentHits", currentHits)("currentPays", currentPays);
    fields("nextHits", nextHits)("nextPays", nextPays);
    fields("nextLine", nextLine)("winLight", winLight)("winColor", winColor);
}

void AmbrevoKenoBoardPays::Show(const AmbrevoKenoBoard& board) {
    const int hits = board.NumHits(), win = board.myWinnings();
    currentHits->SetText(std::to_string(hits));
    currentHits->SetColor(win > 0 ? winColor : engine::white);
    currentPays->SetText(win > 0 ? engine::Grouped(win) : "");
    winLight->SetActive(win > 0);
    const int multiplier = KenoGameStateManager::IsPicking()
                               ? 1
                               : AmbrevoKenoZP::instance->GetCurrentMultiplierForBoard(board.BoardIndex());
    // Up to three hits, the next pay shown stays the lowest one.
    SetNextHits(hits > 3 ? hits : 0, board.NumPicked(), KenoBettingSystem::instance->GetCurrentBet(),
                multiplier);
}

void AmbrevoKenoBoardPays::SetNextHits(int hits, int picks, int bet, int multiplier) {
    int pay = 0;
    while (pay == 0 && ++hits <= picks) pay = AmbrevoKenoGame::GetPay(picks, hits, bet);
    nextLine->SetActive(pay > 0);
    nextHits->SetText(pay > 0 ? std::to_string(hits) : "");
    nextPays->SetText(pay > 0 ? engine::Grouped(pay * multiplier) : "");
}

}  // namespace casino::keno
