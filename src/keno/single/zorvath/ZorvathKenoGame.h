// Keno whose last ball can earn a bonus: when it falls on a pick, three extra balls follow and all hits pay
// three times as much, whether the round had won anything or not.
#pragma once

#include "keno/core/KenoGame.h"

namespace casino::keno {

class ZorvathKenoGame : public KenoGame {
public:
    // The pay table goes on showing the plain pays.
    void SetMultiplier(float value) override { gameData.SetMultiplier(value); }
    void StartBonus() override { Start(PlayBonus()); }

protected:
    void DrawAnimationsComplete() override;

private:
    engine::Routine PlayBonus();
};

}  // namespace casino::keno
