// Quenlow's dealer. At a bonus level, the aces of the deal (its deuces, where those are wild) are copied into
// the mini hands that the level has opened. Those are drawn to after the main hands, and have their own pays.
#pragma once

#include "poker/features/extrahands/ExtraHands.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"

namespace casino::poker {

class QL_DealingSystem : public DealingSystem {
public:
    // The pays of the mini hands in a game of this type.
    const Paytable& GetBonusPaytable(GameType type) const;
    bool IsShowingAces() const { return fillIn.IsRunning(); }
    // The mini hands that still lack their cards get them in the next frame.
    void JamTheAces() { jamAces = true; }

    void BeginDrawing() override;
    void HideAllCards() override;
    void PlayWinSound(int iHandIndex, HandResultType Result) override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnDealEnded(bool isTopAward) override;
    void HandIsUnbeatable() override;
    bool MayStep() const override { return !miniHands->InPlay().empty() || DealingSystem::MayStep(); }

private:
    // The places of the mini hands that the bet opens: the first few of each row.
    std::vector<int> OpenPlaces() const;
    void ShowOpenHands();
    engine::Routine FillIn(std::vector<int> slots);
    engine::Routine SettleRoyal();

    engine::Ref<ExtraHands> miniHands;
    engine::Ref<Paytable> acePays, deucePays;
    engine::Ref<engine::SceneObject> banner;
    std::string triggerClip, copyClip;
    float waitTime = 0.1f;  // seconds from one mini hand to the next

    engine::RunningRoutine fillIn;
    bool jamAces = false;
};

// The play bar. While the aces are being copied, DRAW and taps on the cards only speed that up.
class QL_PlayScreen : public PlayScreenInterfaceBehaviour {
public:
    void Draw() override;
    void CardClicked() override;
};

}  // namespace casino::poker
