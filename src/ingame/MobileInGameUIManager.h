// The shell on phones.
#pragma once

#include "ingame/InGameUIManager.h"
#include "ingame/rounds/PokerRounds.h"

namespace casino {

class MobileInGameUIManager : public InGameUIManager {
public:
    MobileInGameUIManager() : MobileInGameUIManager(PokerRounds::Get(), {}) {}

protected:
    MobileInGameUIManager(RoundSource& rounds, Options options) : InGameUIManager(rounds, OnPhone(options)) {}

private:
    static Options OnPhone(Options options) {
        options.isPhone = true;
        return options;
    }
};

}  // namespace casino
