// The roles in which a single-card game has no class of its own: the shared one plays them, and the scene
// says what differs.
#pragma once

#include "keno/core/KenoBetNag.h"
#include "keno/core/KenoBoardValue.h"
#include "keno/core/KenoChosenValue.h"
#include "keno/core/KenoDrawAnimation.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameInfo.h"
#include "keno/core/KenoGameState.h"
#include "keno/core/KenoGameStateIntercept.h"
#include "keno/core/KenoGameStateManager.h"
#include "keno/core/KenoPaytableBoard.h"
#include "keno/core/KenoPlayBar.h"
#include "keno/features/BonusBanner.h"
#include "keno/features/BonusDoors.h"
#include "keno/single/faldorn/FaldornKenoDrawAnimation.h"
#include "keno/single/yselde/YseldeKenoPlayBar.h"

namespace casino::keno {

// Nesbryn and Zorvath.
using NesbrynKenoGame = KenoGame;
using NesbrynKenoBoardValue = KenoBoardValue;
using NesbrynKenoPaytableBoard = KenoPaytableBoard;
using NesbrynKenoPlayBar = KenoPlayBar;
using NesbrynKenoGameInfo = KenoGameInfo;
using ZorvathKenoGameInfo = KenoGameInfo;
using ZorvathKenoBonusAnimation = BonusBanner;

// Faldorn and Faldorn Plus. Eggs lie in an `EggDisplay`, and the `Pterodactyl` keeps its own time.
using FaldornKenoBoardValue = KenoBoardValue;
using FaldornKenoPlayBar = KenoPlayBar;
using FaldornKenoBetNag = KenoBetNag;
using FaldornPlusKenoBoardValue = KenoBoardValue;
using FaldornPlusKenoBetNag = KenoBetNag;
using FaldornPlusKenoDrawAnimation = FaldornKenoDrawAnimation;
using FaldornPlusKenoBonusAnimation = BonusBanner;
using CollectWinsFaldornPlusKenoGameState = CollectWinsKenoGameState;

// Halvessa. `FreeGames` runs the bonus, and a `FreeGamesPanel` lies over the play bar.
using HalvessaKenoBoardValue = KenoBoardValue;
using HalvessaKenoDrawAnimation = KenoDrawAnimation;
using HalvessaKenoPlayBar = KenoPlayBar;
using HalvessaKenoBetNag = KenoBetNag;
using HalvessaKenoBonusAnimation = BonusDoors;
using DrawHalvessaKenoGameState = DrawKenoGameState;

// Yselde. Its play bar writes the price into the offer.
using YseldeKenoBoardValue = KenoBoardValue;
using YseldeKenoChosenValue = KenoChosenValue;
using YseldeKenoGameStateIntercept = KenoGameStateIntercept;
using YseldeKenoBonusStartBanner = YseldeKenoPlayBar;

// Abrimo and Cendrow.
using ABRWayKenoGameStateManager = KenoGameStateManager;
using ABRWayKenoDrawAnimation = KenoDrawAnimation;
using ABRWayKenoBetNag = KenoBetNag;
using CollectWinsABRWayKenoGameState = CollectWinsKenoGameState;

}  // namespace casino::keno
