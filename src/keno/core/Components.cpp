#include "keno/core/Components.h"

#include "keno/core/KenoAudio.h"
#include "keno/core/KenoBetNag.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoBoardValue.h"
#include "keno/core/KenoDrawAnimation.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameInfo.h"
#include "keno/core/KenoGameStateIntercept.h"
#include "keno/core/KenoPaytableBoard.h"
#include "keno/core/KenoPickScreen.h"
#include "keno/core/KenoPlayBar.h"
#include "keno/core/KenoWinShow.h"

namespace casino::keno {

void AddKenoComponents(engine::ComponentTypes& types) {
    types.Add<KenoAudio, KenoBetNag, KenoBettingSystem, KenoBoard, KenoBoardValue, KenoChosenValue,
              KenoDrawAnimation, KenoGame, KenoGameInfo, KenoGameStateIntercept, KenoGameStateManager,
              KenoPaytableBoard, KenoPickScreen, KenoPickScreenValue, KenoPlayBar, KenoSeePaysColumn,
              KenoWinShow>();
}

}  // namespace casino::keno
