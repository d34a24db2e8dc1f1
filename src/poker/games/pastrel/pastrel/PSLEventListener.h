// Pastrel's multiplier box. It answers the dealer's stop with a bonus card, puts the multiplier that this
// brings on the hands, and keeps the peacock and the message in step with the bet.
#pragma once

#include "engine/ui/Label.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/round/Records.h"
#include "poker/games/pastrel/pastrel/MultiplierLadder.h"
#include "poker/games/pastrel/pastrel/PSLBackgroundAnimation.h"
#include "poker/games/pastrel/pastrel/PSLBonusCardAnimationController.h"

namespace casino::poker {

class PSLEventListener : public BusListener {
protected:
    using Background = PSLBackgroundAnimation::State;

    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override { SetMessage(Prompt()); }

    void OnTriggerMultiplier(const PSLCardMultiply& bonus);
    // Gives all hands this multiplier from now on.
    virtual void OnSetMultiplier(int total);
    // Shows a multiplier in the box; 1 brings back the resting sign.
    virtual void AnimateBonusMultiply(int shown);
    virtual void OnUpdateBetPreviews();
    // Called when a deal begins.
    virtual void OnZeroDealWinnings();
    // Called when the round is over. Its multiplier stays in the box until the next bet or deal, but dimmed.
    virtual void ResetMultiplier();
    void SpawnFlyingX();

    void ShowMultiplyBet() const;
    void ShowPaid() const;
    void SetMessage(std::string_view text) const;
    static int MultiplyBet();

    std::string BetMaxMessage;
    int multiplier = 1;

private:
    std::string Prompt() const;
    void DimWonMultiplier(bool isSpent) const;
    void OnPaytableSet();
    void SelectWinIndicator(const HandResultInfo& info);

    engine::Ref<PSLBackgroundAnimation> backgroundAnimation;
    engine::Ref<PSLBonusCardAnimationController> bonusCardAnimation;  // an inactive template
    engine::Ref<engine::SceneObject> multiplyStatic, multiplyWon, multiplyAnimated;
    engine::Ref<engine::Label> multiplyNumber, centerMessage;
    engine::Ref<engine::SceneObject> wordmark;  // fills the place of an empty message
    bool showXCreditsInsteadOfBetMax = false;
};

using Combo25PSLEventListener = PSLEventListener;

}  // namespace casino::poker
