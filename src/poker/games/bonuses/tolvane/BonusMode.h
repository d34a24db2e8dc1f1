// Tolvane's pick bonus. A board shows 53 cards with what they pay, shuffles them face down, and the player
// turns over as many as the round has earned picks. It comes after the round's own win has been counted, and
// adds to that.
#pragma once

#include <vector>

#include "poker/framework/kit/BusListener.h"
#include "poker/games/bonuses/tolvane/CardBackCredits.h"

namespace casino::poker {

class BonusMode : public BusListener {
public:
    static inline engine::Ref<BonusMode> instance;

    // At the fastest speed, only the first bonus hand of a round is heard.
    bool bonusAudioPlayed = false, bonusAudioRepeat = false;

    // Plays the bonus, from the banner to the congratulations.
    engine::Routine Activate();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;

private:
    enum class Phase { Showing, WaitingForShuffle, Picking, RollingUp };

    engine::Routine ShowFor(engine::Ref<engine::SceneObject> screen, float seconds);
    engine::Routine CountTenAndShuffle();
    engine::Routine ShuffleAndDeal();
    engine::Routine TakePicks();
    void OfferPicks(bool isOffered);
    engine::Routine NoMorePicks();
    engine::Routine RollUpWinnings();
    void endBonusMode();

    void DealToPositions(bool randomize);
    void CardBackClicked(CardBackCredits& place);
    void GoOnByDefault();
    int PicksLeft() const;
    void OnAnyPress();
    void UpdateCounters(int lastPickWin);

    engine::Ref<engine::SceneObject> stage, scenery, bonusInitiatedBanner, bonusWelcomeScreen,
        bonusMainScreen, bonusWonScreen;
    engine::Ref<engine::SceneObject> board, pickCardSprite;
    std::vector<engine::Ref<CardBackCredits>> places;
    engine::Ref<engine::Button> shuffleDealButton;
    engine::Ref<engine::Label> welcomeNumber, wonNumber, picks, bonusWin, bonusTotalWin;

    Phase phase = Phase::Showing;
    int picksTaken = 0;
    int totalPickWin = 0;
};

}  // namespace casino::poker
