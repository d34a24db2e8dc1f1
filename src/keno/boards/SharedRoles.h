// The roles in which a game on several boards has no class of its own: the shared one plays them, and the
// scene or the board's `BoardFace` says what differs.
#pragma once

#include "keno/boards/ambrevo/board/AmbrevoKenoBoard.h"
#include "keno/boards/ambrevo/board/AmbrevoKenoBoardValue.h"
#include "keno/boards/board/BoardBadge.h"
#include "keno/boards/board/OBSorrelinKenoBoard.h"
#include "keno/boards/board/OBSorrelinKenoBoardValue.h"
#include "keno/boards/board/OBSorrelinKenoSlaveBoard.h"
#include "keno/boards/displays/OBSorrelinKenoPaytableBoard.h"
#include "keno/boards/displays/OBSorrelinKenoPlayBar.h"
#include "keno/boards/displays/OBTamberloKenoWintableBoard.h"
#include "keno/boards/faldorn/OBSorrelinFaldornKenoBoard.h"
#include "keno/boards/round/OBSorrelinKenoAudio.h"
#include "keno/boards/round/OBSorrelinKenoDrawAnimation.h"
#include "keno/boards/round/OBSorrelinKenoGameState.h"
#include "keno/core/KenoBoardValue.h"
#include "keno/core/KenoGameInfo.h"
#include "keno/core/KenoGameState.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

// Quillane.
using OBSorrelinKenoSlaveBoardValue = KenoBoardValue;
using OBSorrelinKenoGameInfo = KenoGameInfo;
using DrawOBSorrelinKenoGameState = DrawKenoGameState;
using OBTamberloKenoBoard = OBSorrelinKenoBoard;
using OBTamberloKenoSlaveBoard = OBSorrelinKenoSlaveBoard;

// Quillane Faldorn.
using OBSorrelinFaldornKenoBoardValue = OBSorrelinKenoBoardValue;
using OBSorrelinFaldornKenoSlaveBoard = OBSorrelinKenoSlaveBoard;
using OBSorrelinFaldornKenoPaytableBoard = OBSorrelinKenoPaytableBoard;
using OBSorrelinFaldornKenoAudio = OBSorrelinKenoAudio;
using OBSorrelinFaldornKenoSlaveBoardValue = KenoBoardValue;
using OBTamberloFaldornKenoBoard = OBSorrelinFaldornKenoBoard;
using OBTamberloFaldornKenoSlaveBoard = OBSorrelinKenoSlaveBoard;

// Quillane Halvessa. Its doors and its panel belong to `FreeGames`.
using OBSorrelinHalvessaKenoBoardValue = OBSorrelinKenoBoardValue;
using OBSorrelinHalvessaKenoSlaveBoard = OBSorrelinKenoSlaveBoard;
using OBSorrelinHalvessaKenoDrawAnimation = OBSorrelinKenoDrawAnimation;
using OBSorrelinHalvessaKenoPlayBar = OBSorrelinKenoPlayBar;
using OBSorrelinHalvessaKenoAudio = OBSorrelinKenoAudio;
using OBSorrelinHalvessaKenoSlaveBoardValue = KenoBoardValue;
using OBSorrelinHalvessaKenoSequences = BoardBadge;
using OBTamberloHalvessaKenoWintableBoard = OBTamberloKenoWintableBoard;
using PickOBSorrelinHalvessaKenoGameState = PickOBSorrelinKenoGameState;
using DrawOBSorrelinHalvessaKenoGameState = DrawKenoGameState;

// Ambrevo, whose eight boards are all alike.
using AmbrevoKenoSlaveBoard = AmbrevoKenoBoard;
using AmbrevoKenoSlaveValue = AmbrevoKenoBoardValue;
using AmbrevoKenoGameStateManager = KenoGameStateManager;
using PickAmbrevoKenoGameState = PickKenoGameState;
using DrawAmbrevoKenoGameState = DrawKenoGameState;
using CollectWinsAmbrevoKenoGameState = CollectWinsKenoGameState;

}  // namespace casino::keno
