// The shells around keno games, one for phones and one for tablets.
#pragma once

#include "ingame/MobileInGameUIManager.h"
#include "ingame/rounds/KenoRounds.h"

namespace casino {

class KenoMobileInGameUIManager : public MobileInGameUIManager {
public:
    KenoMobileInGameUIManager()
        : MobileInGameUIManager(KenoRounds::Get(), {.checksAfterWins = true, .staysOnSignOut = true}) {}
};

class KenoInGameUIManager : public InGameUIManager {
public:
    KenoInGameUIManager() : InGameUIManager(KenoRounds::Get(), {.trainsDevelopersOnly = true}) {}
};

}  // namespace casino
