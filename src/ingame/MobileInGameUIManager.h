// The shell on phones. This class itself is the one around poker games.
#pragma once

#include "ingame/InGameUIManager.h"

namespace casino {

class MobileInGameUIManager : public InGameUIManager {
public:
    MobileInGameUIManager();

protected:
    MobileInGameUIManager(RoundSource& rounds, Options options) : InGameUIManager(rounds, OnPhone(options)) {}

private:
    static Options OnPhone(Options options) {
        options.isPhone = true;
        return options;
    }
};

}  // namespace casino
