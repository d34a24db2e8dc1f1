// A board that lightning strikes. The last ball makes no hit sound here: the draw decides on its sound.
#pragma once

#include "keno/core/KenoBoard.h"

namespace casino::keno {

class NesbrynKenoBoard : public KenoBoard {
public:
    void EraseAllHits() override;
    void SpawnLightning(int number);

protected:
    void Describe(engine::Fields& fields) override;
    void OnChosenDrawn(int number) override;
    void PlayHitSound(int number) override;

private:
    engine::Ref<engine::SceneObject> lightningValuePrefab;
    std::vector<engine::Ref<engine::SceneObject>> lightningObjects;
    int currentBallsDrawn = 0;
};

}  // namespace casino::keno
