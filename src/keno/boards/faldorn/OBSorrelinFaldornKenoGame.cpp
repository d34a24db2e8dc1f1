#include "keno/boards/faldorn/OBSorrelinFaldornKenoGame.h"

#include "keno/boards/board/OBSorrelinKenoBoard.h"
#include "keno/boards/faldorn/FaldornBoardFace.h"
#include "keno/boards/round/OBSorrelinKenoDrawAnimation.h"
#include "keno/features/faldorn/FaldornKenoAudio.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinFaldornKenoGame);

void OBSorrelinFaldornKenoGame::DrawDinoEgg() {
    for (BoardFace* face : Instance<OBSorrelinKenoBoard>()->GetPlayingFaces())
        face->Need<FaldornBoardFace>().LayEgg();
    if (!OBSorrelinKenoDrawAnimation::IsSkippingAnimations()) FaldornKenoAudio::PlayDinoEggDraw();
}

engine::Routine OBSorrelinFaldornKenoGame::ShowResult(BoardFace& drawn) {
    drawn.Need<FaldornBoardFace>().ShowRoundComplete(false);
    return OBSorrelinKenoGame::ShowResult(drawn);
}

void OBSorrelinFaldornKenoGame::OnRollupComplete() {
    OBSorrelinKenoGame::OnRollupComplete();
    for (BoardFace* face : Instance<OBSorrelinKenoBoard>()->GetPlayingFaces())
        face->Need<FaldornBoardFace>().ShowRoundComplete(true);
}

}  // namespace casino::keno
