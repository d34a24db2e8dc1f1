#include "keno/single/nesbryn/NesbrynKenoBoard.h"

#include "engine/core/Fields.h"
#include "keno/core/KenoBoardValue.h"
#include "keno/core/KenoGame.h"
#include "keno/single/nesbryn/NesbrynKenoLabelNag.h"

namespace casino::keno {

REGISTER_COMPONENT(NesbrynKenoBoard);

void NesbrynKenoBoard::Describe(engine::Fields& fields) {
    KenoBoard::Describe(fields);
    fields("lightning", lightningValuePrefab);
}

void NesbrynKenoBoard::OnChosenDrawn(int number) {
    ++currentBallsDrawn;
    KenoBoard::OnChosenDrawn(number);
}

void NesbrynKenoBoard::PlayHitSound(int number) {
    if (currentBallsDrawn != KenoGame::instance->numDrawnNumbers) KenoBoard::PlayHitSound(number);
}

void NesbrynKenoBoard::SpawnLightning(int number) {
    engine::SceneObject& lightning = lightningValuePrefab->Copy(&GetBoardValue(number)->Object());
    lightning.SetActive(true);
    lightningObjects.emplace_back(lightning);
    NesbrynKenoLabelNag::instance->ShowLightning(true);
}

void NesbrynKenoBoard::EraseAllHits() {
    for (const auto& lightning : std::exchange(lightningObjects, {})) lightning->Destroy();
    currentBallsDrawn = 0;
    KenoBoard::EraseAllHits();
}

}  // namespace casino::keno
