// The shell on phones.
#pragma once

#include "ingame/InGameUIManager.h"

namespace casino {

class MobileInGameUIManager : public InGameUIManager {
protected:
    MobileInGameUIManager(RoundSource& rounds, Habits habits) : InGameUIManager(rounds, OnPhone(habits)) {}

private:
    static Habits OnPhone(Habits habits) {
        habits.isPhone = true;
        return habits;
    }
};

}  // namespace casino
