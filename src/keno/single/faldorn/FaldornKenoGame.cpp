#include "keno/single/faldorn/FaldornKenoGame.h"

#include "engine/core/Fields.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoBoardValue.h"
#include "keno/core/KenoDrawAnimation.h"
#include "keno/features/faldorn/FaldornKenoAudio.h"
#include "keno/single/faldorn/FaldornKenoPaytableBoard.h"

namespace casino::keno {

REGISTER_COMPONENT(FaldornKenoGame);

void FaldornKenoGame::Describe(engine::Fields& fields) {
    KenoGame::Describe(fields);
    fields("eggDisplay", eggDisplay)("meter", meter);
}

void FaldornKenoGame::OnEnable() {
    KenoGame::OnEnable();
    Listen(KenoDrawAnimation::OnChosenDrawn, &FaldornKenoGame::OnChosenDrawn);
    Listen(KenoGameStateManager::OnGameStateBegins, [this](KenoGameStateManager::GameState) { ShowMeter(); });
}

void FaldornKenoGame::DrawDinoEggs() {
    Start(EggField::LayInWaves(
        *this, [this] { DrawDinoEgg(); }, KenoGameStateManager::GetGameSpeed()));
}

void FaldornKenoGame::DrawDinoEgg() {
    const KenoBoard& board = *KenoBoard::instance;
    KenoBoardValue* spot =
        board.GetBoardValue(eggs.Lay([&](int number) { return board.IsChosenAHit(number); }));
    if (!spot) return;
    spot->ShowNumber(false);
    eggDisplay->Lay(spot->number, spot->Object());
    FaldornKenoAudio::PlayDinoEggDraw();
}

void FaldornKenoGame::OnChosenDrawn(int number) {
    if (!eggs.Hatch(number)) return;
    eggDisplay->Hatch(number);
    HitEgg();
}

void FaldornKenoGame::HitEgg() {
    SetMultiplier(static_cast<float>(eggs.Multiplier()));
    Instance<FaldornKenoPaytableBoard>()->UpdatedMultiplier();
    ShowMeter();
    FaldornKenoAudio::PlayDinoEggHatch();
}

void FaldornKenoGame::ShowMeter() {
    const bool isSpent = KenoGameStateManager::IsPicking() && !IsWin();
    for (size_t index = 0; index < meter.size(); ++index) {
        meter[index]->SetActive(static_cast<int>(index) < eggs.Hatched());
        meter[index]->alpha = isSpent ? 0.5f : 1;
    }
}

void FaldornKenoGame::ClearLastGame() {
    KenoGame::ClearLastGame();
    for (const EggField::Egg& egg : eggs.Eggs())
        KenoBoard::instance->GetBoardValue(egg.number)->ShowNumber(true);
    eggs.Clear();
    eggDisplay->Clear();
    ShowMeter();
}

}  // namespace casino::keno
