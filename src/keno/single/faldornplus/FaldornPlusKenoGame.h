// The egg game with a bonus: a round that wins and has hatched two eggs gets three extra balls.
#pragma once

#include "keno/single/faldorn/FaldornKenoGame.h"

namespace casino::keno {

class FaldornPlusKenoGame : public FaldornKenoGame {
public:
    void StartBonus() override { Start(PlayBonus()); }

protected:
    void DrawAnimationsComplete() override;

private:
    engine::Routine PlayBonus();
};

}  // namespace casino::keno
