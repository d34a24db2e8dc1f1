#include "keno/boards/faldorn/FaldornBoardFace.h"

#include "engine/core/Fields.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoGameStateManager.h"
#include "keno/features/faldorn/FaldornKenoAudio.h"

namespace casino::keno {

REGISTER_COMPONENT(FaldornBoardFace);

void FaldornBoardFace::Describe(engine::Fields& fields) {
    BoardFace::Describe(fields);
    fields("eggDisplay", eggDisplay)("badge", badge)("badgeText", badgeText);
}

int FaldornBoardFace::myWinnings() const {
    return KenoGameStateManager::instance->CalculateWinnings(KenoBoard::instance->NumPicked(), NumHits(),
                                                             GetBet(), GetAlternateMultiplier());
}

void FaldornBoardFace::LayEgg() {
    const int number = eggs.Lay([this](int one) { return GetValue(one).IsPicked(); });
    KenoBoardValue& spot = GetValue(number);
    spot.ShowNumber(false);
    eggDisplay->Lay(number, spot.Object());
}

void FaldornBoardFace::DrawValue(int number, bool silent) {
    BoardFace::DrawValue(number, silent);
    if (!eggs.Hatch(number)) return;
    GetValue(number).Object().SetIndex(-1);
    eggDisplay->Hatch(number);
    if (!silent) FaldornKenoAudio::PlayDinoEggHatch();
    SetWins();
}

void FaldornBoardFace::EraseAllHits() {
    BoardFace::EraseAllHits();
    for (const EggField::Egg& egg : eggs.Eggs()) GetValue(egg.number).ShowNumber(true);
    eggs.Clear();
    eggDisplay->Clear();
    badge->Hide();
}

void FaldornBoardFace::ShowRoundComplete(bool animate) {
    if (!HasWin() || GetAlternateMultiplier() == 1) return;
    badgeText->SetText("×" + std::to_string(GetAlternateMultiplier()));
    animate ? badge->Blink() : badge->Pop();
}

}  // namespace casino::keno
