// Cindrel's dealer. A hand that ends with four of a kind at the bonus bet stops the draw for one spin of the
// wheel. Games with other rules or prizes override the hooks.
#pragma once

#include "poker/features/forcing/ForcingButton.h"
#include "poker/features/wheel/SpinWheel.h"
#include "poker/framework/dealing/DealingSystem.h"

namespace casino::poker {

struct WheelPrize {
    int amount = 0;  // credits, or whatever the game takes it to mean; unique on its wheel
    int weight = 0;
    int Weight() const { return weight; }
};

class CindrelDealingSystem : public DealingSystem {
public:
    // In the order of the segments.
    virtual std::vector<WheelPrize> GetPrizes() const;
    // Whether a hand earns a spin with this result, on the deal or on the draw.
    bool EarnsSpin(int hand, HandResultType result) const;

    void BeginDrawing() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override;

    // Here, these are the results with four natural cards of a rank, whatever row pays them.
    virtual bool ResultActivatesWheel(const Hand& hand, HandResultType result) const;
    virtual bool WheelBonusBetActive(int hand) const;
    // The text on the prize's segment.
    virtual std::string NameOfPrize(int amount) const { return std::to_string(amount); }
    virtual int pickSegmentAmount();

    struct Award {
        int credits = 0;
        std::string onWheel;   // when it has stopped
        std::string afterWin;  // on the hand, in the place of "spin"
    };
    // Called when the prize has been drawn and the wheel is about to come. Returns what the player gets.
    virtual Award SpinPressed(int hand, int amount);
    // Called when the wheel has left, and the credits are in the ledger.
    virtual void SpinCompleted(int /*hand*/, int /*amount*/) {}

    engine::Ref<SpinWheel> wheel;
    engine::Ref<ForcingButton> forcedPrize;  // its values are amounts; may be left out

private:
    void onEvalReceived(HandResultType result);
    engine::Routine PlaySpin(int hand);
    engine::Routine PlayDealtWin();
    int getSegmentFromAmount(int amount) const;

    engine::Ref<SpinPrompt> pressToSpin;
    std::string dealtWinClip;  // the draw waits for it when a dealt win is held whole
};

}  // namespace casino::poker
