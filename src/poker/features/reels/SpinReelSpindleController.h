// The five reels of one grid. It knows from the packs what the deal and the draw will bring, and stops the
// reels on that, from left to right.
#pragma once

#include <vector>

#include "poker/features/reels/SpinReelController.h"
#include "poker/framework/dealing/Hand.h"

namespace casino::poker {

class SpinReelSpindleController : public engine::Component {
public:
    SpinReelController& GetReel(int column) const { return *reels.at(column); }
    int CountSpinning() const;

    void ShowBacks();
    // Only the first grid is dealt to: its middle row turns between the covers.
    void SpinDeal(bool atOnce);
    // All three rows show a card that is held.
    void ShowHold(int column, const Card& card, bool atOnce);
    void ShowRelease(int column, bool atOnce);
    void SpinDraw(bool atOnce);
    void SpinStop();

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Ref<Hand> HandCenter;
    std::vector<engine::Ref<SpinReelController>> reels;
    float dealDuration = 2, drawDuration = 2.4f;  // seconds, of the first reel that turns
    float delayBetweenReels = 0.4f;
};

}  // namespace casino::poker
