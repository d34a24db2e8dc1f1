// The shell on phones.
#pragma once

#include "ingame/InGameUIManager.h"

namespace casino {

class MobileInGameUIManager : public InGameUIManager {
protected:
    MobileInGameUIManager(RoundSource& rounds, Options options) : InGameUIManager(rounds, OnPhone(options)) {}

private:
    static Options OnPhone(Options options) {
        options.isPhone = true;
        return options;
    }
};

}  // namespace casino
