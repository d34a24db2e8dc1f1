// Morvanth's dealer. With the bonus bet, a paying deal opens bonus hands with multipliers. They keep the
// player's holds, and are drawn to after the main hands, on a panel that slides down over those.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "poker/features/extrahands/ExtraHands.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateType.h"
#include "poker/games/bonuses/morvanth/MorvanthBonusScreen.h"

namespace casino::poker {

class MorvanthDealingSystem : public DealingSystem {
public:
    // Null outside a bonus round, which stays in view until the next bet or deal.
    const ExtraHands* GetBonusHands() const { return bonusHands.Get(); }

    void BeginDealing() override;
    void BeginDrawing() override;
    void HideAllCards() override;
    void PlayWinSound(int iHandIndex, HandResultType Result) override;
    void PlayDealWinSound(int iHandIndex, HandResultType Result) override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override;
    void OnPaytableSet(const Paytable& paytable) override;
    bool MayStep() const override { return IsDrawing() || DealingSystem::MayStep(); }
    void OnDealEnded(bool isTopAward) override;
    void OnMainHandsDrawn() override;

private:
    void SetBonusRound(HandResultType dealt);
    void OnStateChange(GameStateType next);
    engine::Routine LowerBonusScreen();
    engine::Routine ShowBonusResults();
    void SetTopScreenWinLabel();
    void SetPower(bool isOn);
    void DisableBonusHands();

    std::vector<engine::Ref<ExtraHands>> layouts;  // one for each number of hands
    engine::Ref<MorvanthBonusScreen> bonusScreen;
    engine::Ref<engine::Animator> transformers;
    engine::Ref<engine::SceneObject> banner, lookUp;
    std::vector<engine::Ref<engine::Label>> handCounts;
    engine::Ref<engine::Label> topScreenWin;

    engine::Ref<ExtraHands> bonusHands;
    bool isPowered = false;
    bool showsResultsLater = false;  // they came at once, out of sight, and the player is in no hurry
};

}  // namespace casino::poker
