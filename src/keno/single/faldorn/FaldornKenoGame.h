// Keno with three eggs, laid before the draw on spots that the player did not pick. Those that the balls
// hatch multiply the win.
#pragma once

#include "keno/core/KenoGame.h"
#include "keno/features/EggDisplay.h"
#include "keno/features/EggField.h"

namespace casino::keno {

class FaldornKenoGame : public KenoGame {
public:
    // Holds the round back until the last egg is laid.
    void DrawDinoEggs();
    void ClearLastGame() override;
    const EggField& GetEggs() const { return eggs; }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void DrawDinoEgg();
    void OnChosenDrawn(int number);
    void HitEgg();
    void ShowMeter();

    EggField eggs;
    engine::Ref<EggDisplay> eggDisplay;
    std::vector<engine::Ref<engine::SceneObject>> meter;  // one more shows with every hatched egg
};

}  // namespace casino::keno
