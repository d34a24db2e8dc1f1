// The dealer of a table with reels. The hands get their cards at once and unseen; a deal or draw ends when
// the last reel has stopped on them.
#pragma once

#include <span>
#include <vector>

#include "poker/features/reels/SpinReelSpindleController.h"
#include "poker/framework/dealing/DealingSystem.h"

namespace casino::poker {

class SpinDealingSystem : public DealingSystem {
public:
    SpinReelSpindleController& GetReels(int grid) const { return *grids.at(grid); }
    int CountSpinning() const;

    void BeginDealing() override;
    void BeginDrawing() override;
    void FinishDealingInstantly() override;
    void FinishDrawingInstantly() override;
    void ShowOtherHands(int iCard, const Card& card) override;
    void HideOtherHands(int iCard) override;
    void HideAllCards() override;
    // A grid has one sound for all its lines, and its view plays it.
    void PlayWinSound(int, HandResultType) override {}

protected:
    void Describe(engine::Fields& fields) override;
    void OnFrame() override;
    bool MayStep() const override { return IsDrawing() || DealingSystem::MayStep(); }
    float GetTimePerCard() const override { return 0; }
    bool MayEvaluate(int) const override { return CountSpinning() == 0; }
    void RoyalFlushDealt(HandResultType HandResult) override;
    bool ShouldAddCashOnRF() const override { return true; }
    void OnPaytableSet(const Paytable& paytable) override;

private:
    std::span<const engine::Ref<SpinReelSpindleController>> GridsInPlay() const;
    void StopReels() const;
    void PlayCoverSound(const std::string& clip) const;

    std::vector<engine::Ref<SpinReelSpindleController>> grids;
    bool soundsEachStop = false;        // if false, only the last reel's stop is heard
    std::string openSound, closeSound;  // of the covers
    int reelsHeard = 0;
};

}  // namespace casino::poker
