// The main board of the game with free games. During them it stands alone, larger and in the colours of
// the tomb.
#pragma once

#include "keno/boards/board/OBSorrelinKenoBoard.h"
#include "keno/features/FreeGamesLook.h"

namespace casino::keno {

class OBSorrelinHalvessaKenoBoard : public OBSorrelinKenoBoard {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    const BoardTables& GetTables() const override { return halvessaBoardTables; }

private:
    void OnFirstAnimationEnded();
    void OnFinalAnimationEnded();
    void ShowBonus(bool isBonus);

    engine::Ref<engine::SceneObject> boardTransform;
    engine::Vec2 bonusBoardPosition, defaultBoardPosition;
    float bonusBoardScale = 1;
    FreeGamesLook freeGamesLook;
};

}  // namespace casino::keno
