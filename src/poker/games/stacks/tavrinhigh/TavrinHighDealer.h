// Tavrin High's dealer. With the bonus bet, two or three dealt trigger cards award a stack of bonus hands,
// which plays if the player holds those cards and no other. A trigger card that is then drawn sticks: every
// later hand holds it.
#pragma once

#include "foundation/catalogue/GameFamily.h"
#include "poker/features/extrahands/ExtraHands.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/games/stacks/tavrinhigh/TavrinHighBonusUI.h"
#include "poker/games/stacks/tavrinhigh/TavrinHighCardScroll.h"

namespace casino::poker {

class TavrinHighDealer : public DealingSystem {
public:
    // Called when the player has held or released this card of hand 0.
    void CheckHeldBonusCards(int slot);
    // Warns once a deal, when DRAW would give the stack away. Returns whether it has warned.
    bool WarnOfLostStack();
    HoldWorth::Hold ChooseHold(const HoldWorth& worth) override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void BeforeCard(const DealCardRequest& R) override;
    void AfterCard(const DealCardRequest& R) override;

private:
    void OnChange(GameStateType next);
    void BonusBetChanged();
    void ClearStack();
    void CheckDealtCards();
    engine::Routine RemindOfHold();
    void InvalidBonusHold();
    engine::Routine StackAllBonusHands();
    void ShowStackOn(Hand& hand, bool isShown);
    void DecideOnStack();
    engine::Routine BonusCardDrawn(int hitHand, int slot);
    engine::Routine BonusDrawComplete();

    bool IsBonusCard(const Hand& hand, int slot) const;
    bool IsBonusHandValid() const;
    int CountHands() const { return static_cast<int>(Hands.size()) + NumBonusHands; }

    engine::Ref<ExtraHands> bonusHands;
    engine::Ref<TavrinHighCardScroll> tower;
    engine::Ref<TavrinHighBonusUI> panels;
    // The first two lists are by the trigger cards that were drawn, the third by those that were dealt.
    std::vector<std::string> stackClips, hitClips, triggerClips;
    std::string featureActiveClip, bonusAwardedClip, validHoldClip, invalidHoldClip;

    int NumBonusHands = 0;  // awarded by this deal
    int NumHitBonusCards = 0;
    bool BonusHandsStacked = false, DrawToBonusHands = false, hasWarned = false, wasBonusBet = false;
    engine::RunningRoutine reminder;
};

}  // namespace casino::poker
