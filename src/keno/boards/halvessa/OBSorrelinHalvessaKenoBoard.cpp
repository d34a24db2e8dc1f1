#include "keno/boards/halvessa/OBSorrelinHalvessaKenoBoard.h"

#include "engine/core/Fields.h"
#include "keno/boards/halvessa/HalvessaBoardFace.h"
#include "keno/features/FreeGames.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinHalvessaKenoBoard);

void OBSorrelinHalvessaKenoBoard::Describe(engine::Fields& fields) {
    OBSorrelinKenoBoard::Describe(fields);
    freeGamesLook.Describe(fields);
    fields("boardTransform", boardTransform)("bonusBoardPosition", bonusBoardPosition);
    fields("bonusBoardScale", bonusBoardScale);
}

void OBSorrelinHalvessaKenoBoard::OnEnable() {
    OBSorrelinKenoBoard::OnEnable();
    Listen(FreeGames::OnFirstAnimationEnded, &OBSorrelinHalvessaKenoBoard::OnFirstAnimationEnded);
    Listen(FreeGames::OnFinalAnimationEnded, &OBSorrelinHalvessaKenoBoard::OnFinalAnimationEnded);
}

void OBSorrelinHalvessaKenoBoard::OnFirstAnimationEnded() {
    defaultBoardPosition = boardTransform->Position();
    ShowBonus(true);
}

void OBSorrelinHalvessaKenoBoard::OnFinalAnimationEnded() {
    ShowBonus(false);
    face->Need<HalvessaBoardFace>().ShowPreBonusBoard();
    hits = face->NumHits();
    for (BoardFace* playing : GetPlayingFaces()) playing->Need<HalvessaBoardFace>().ShowBonusEligible(false);
}

void OBSorrelinHalvessaKenoBoard::ShowBonus(bool isBonus) {
    boardTransform->SetPosition(isBonus ? bonusBoardPosition : defaultBoardPosition);
    boardTransform->scale = engine::Vec2{1, 1} * (isBonus ? bonusBoardScale : 1);
    freeGamesLook.Show(*this, isBonus);
}

}  // namespace casino::keno
