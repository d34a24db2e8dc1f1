// Selvane's dealer. With the bonus on, either a dealt card splits, on every hand and for as long as it is
// held, or each hand but the first has a hidden card that splits if it is drawn. A ray from the prism strikes
// the card that splits.
#pragma once

#include "engine/core/Tween.h"
#include "poker/features/sixcards/SixCardTable.h"
#include "poker/framework/kit/ForcedOutcome.h"

namespace casino::poker {

class SelvaneHand;

class SelvaneDealingSystem : public SixCardDealingSystem {
public:
    struct Split {
        int slot = 0;
        int offset = 0;  // of the attached card's rank, -1 to 1
    };
    ForcedOutcome<Split> forcedSplit;  // for the next deal with the bonus

    // The split of the current deal, if it has one.
    const std::optional<Split>& GetSplitOnDeal() const { return splitOnDeal; }

    void BeginDealing() override;
    void BeginDrawing() override;
    HoldWorth::Hold ChooseHold(const HoldWorth& worth) override;

protected:
    void Describe(engine::Fields& fields) override;
    void AfterCard(const DealCardRequest& card) override;
    void CopyDealTo(Hand& hand) override;
    void MatchOtherHands(int iCard, const Card& card) override;
    bool MayRollUp() const override {
        return SixCardDealingSystem::MayRollUp() && !ResultSounds::IsResultPlaying();
    }

private:
    static int DrawOffset();
    std::optional<Split> SetupSplit();
    SelvaneHand& HandAt(int index) const;
    engine::Routine Strike(int handIndex, Split split);
    engine::Tween CastRayAt(const engine::SceneObject& place);

    std::optional<Split> splitOnDeal;
    engine::Ref<engine::SceneObject> ray, flare;  // the ray turns about its end in the prism
    std::string splitClip;
};

}  // namespace casino::poker
