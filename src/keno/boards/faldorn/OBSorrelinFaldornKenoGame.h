// Keno on several boards with three eggs on each of them.
#pragma once

#include "keno/boards/round/OBSorrelinKenoGame.h"

namespace casino::keno {

class OBSorrelinFaldornKenoGame : public OBSorrelinKenoGame {
public:
    // Lays one more egg on every board that plays.
    static void DrawDinoEgg();

protected:
    engine::Routine ShowResult(BoardFace& drawn) override;
    void OnRollupComplete() override;
};

}  // namespace casino::keno
