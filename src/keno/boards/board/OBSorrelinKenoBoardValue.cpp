#include "keno/boards/board/OBSorrelinKenoBoardValue.h"

#include "keno/boards/board/OBSorrelinKenoBoard.h"
#include "keno/boards/round/OBSorrelinKenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinKenoBoardValue);

void OBSorrelinKenoBoardValue::OnButtonPressed() {
    OBSorrelinKenoGame& game = *Instance<OBSorrelinKenoGame>();
    if (!game.HasAlreadyClearedLastGame()) game.ClearLastGame();
    Instance<OBSorrelinKenoBoard>()->UnFocusBoards();
    KenoBoardValue::OnButtonPressed();
}

}  // namespace casino::keno
