// Shows adverts between the rounds of one kind of game, keno or poker.
#pragma once

#include "ingame/GamePanels.h"
#include "ingame/rounds/KenoRounds.h"
#include "ingame/rounds/PokerRounds.h"
#include "services/adverts/AdManager.h"

namespace casino {

class RoundAdManager : public AdManager {
protected:
    explicit RoundAdManager(RoundSource& rounds) : rounds(rounds) {}

    void OnEnable() override;
    bool CanShowInterstitial() const override {
        return rounds.IsIdle() && !(BigWinPanel::instance && BigWinPanel::instance->IsCelebrating());
    }

private:
    RoundSource& rounds;
};

class KenoAdManager : public RoundAdManager {
public:
    KenoAdManager() : RoundAdManager(KenoRounds::Get()) {}
};

class PokerAdManager : public RoundAdManager {
public:
    PokerAdManager() : RoundAdManager(PokerRounds::Get()) {}
};

}  // namespace casino
