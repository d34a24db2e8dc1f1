// The prize wheel of one hand. It is far larger than the screen: its top rises into a window over the cards.
#pragma once

#include "poker/features/wheel/PrizeWheel.h"
#include "poker/framework/kit/ForcedOutcome.h"
#include "poker/games/bonuses/ostrevanjackpots/JackpotRules.h"
#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotWheelSegment.h"

namespace casino::poker {

class OstrevanJackpotWheel : public PrizeWheel {
public:
    ForcedOutcome<int> forcedValue;

    int GetWinValue(const jackpots::Weights& weights);
    engine::Tween Spin(int value);
    const OstrevanJackpotWheelSegment& ChosenSegment() const;
    // Lights that segment, and lets a jackpot sparkle.
    void ShowWin();
    // Where that segment is on the screen.
    engine::Vec2 WinPosition() const { return winLight->WorldPosition(); }
    void SaveWheelWin(int hand) const;

    bool IsWheelRevealed() const { return isRevealed; }
    void SlideWheel(bool reveal);
    // Hides the wheel at once, and turns it back to the jackpot.
    void ResetWheelRotation();

protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override;

private:
    engine::Ref<engine::SceneObject> window, lift, winLight, sparkle;
    float spinTime = 5;
    bool isRevealed = false;
};

}  // namespace casino::poker
