// Ravensel's dealer. With the bonus bet, a dealt three of a kind starts a frenzy: the pay guides make room
// for a shoal of extra hands, all hands keep the three cards, and one draw plays them.
#pragma once

#include "engine/Engine.h"
#include "engine/sound/SoundMixer.h"
#include "engine/ui/Label.h"
#include "foundation/widgets/Blinker.h"
#include "poker/features/extrahands/ExtraHands.h"
#include "poker/features/forcing/ForcingButton.h"
#include "poker/features/pays/PaytableFigure.h"
#include "poker/framework/bets/SplitBetBettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"

namespace casino::poker {

class RVS_DealingSystem : public DealingSystem {
public:
    void PlayWinSound(int iHandIndex, HandResultType Result) override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override;
    void OnDisable() override { engine::TheSounds().Stop(music); }
    void OnDealEnded(bool isTopAward) override;

private:
    // The first runs up to the draw, the second from the end of the roll-up.
    engine::Routine OpenFrenzy(int rank);
    engine::Routine CloseFrenzy();

    int DrawExtraHandCount() const;
    void HoldEverywhere(int rank);
    void MakeRoom(bool isMade) const;
    // All hands but hand 0, as large as the room allows.
    void LayOut(const std::vector<Hand*>& hands, const engine::SceneObject& room, float seconds) const;
    std::vector<Hand*> GetOtherMainHands() const;
    void ShowTotal() const;
    void StopBlinking() { lastFrenzy->Stop(); }

    engine::Ref<ExtraHands> shoal;
    engine::Ref<engine::SceneObject> restRoom, frenzyRoom;
    engine::Ref<engine::SceneObject> sign, countScreen, congratsScreen, frenzyPlates;
    std::vector<engine::Ref<engine::SceneObject>> givesWay, betButtons;
    std::vector<engine::Ref<engine::Label>> handCounts, totals;
    engine::Ref<Blinker> lastFrenzy;
    engine::Ref<ForcingButton> forcedHands;
    std::string startClip, countClip, congratsClip, musicClip;

    bool isInFrenzy = false;
    engine::Voice music;
};

// Ravensel's bet. The bonus is added to all hands at once, and is not counted in the number beside a hand.
class RVS_BettingSystem : public SplitBetBettingSystem {
public:
    BetLadder Ladder() const override;
};

// The most extra hands that a frenzy can bring, in a text of the help.
class RVS_MostExtraHands : public PaytableFigure {
protected:
    std::string FigureOf(const Paytable& paytable) const override;
};

}  // namespace casino::poker
