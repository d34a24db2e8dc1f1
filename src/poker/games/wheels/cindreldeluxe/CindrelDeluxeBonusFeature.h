// Cindrel Deluxe's feature: with the bonus bet, a dealt three of a kind or the like earns the wheel. Once the
// round has been paid, the wheel chooses a bonus game, a poster announces it, and the round ends when that
// has been played.
#pragma once

#include "engine/ui/Picture.h"
#include "poker/features/forcing/ForcingButton.h"
#include "poker/features/wheel/SpinWheel.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/round/GameStateType.h"
#include "poker/games/wheels/cindreldeluxe/CindrelDeluxeBonusGame.h"

namespace casino::poker {

class CindrelDeluxeBonusFeature : public BusListener {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override;
    void OnDisable() override { StopBonusLoop(); }

private:
    void OnDealComplete();
    void OnStateChange(GameStateType next);
    engine::Routine AwardBonusRound();
    void WritePoster(const CindrelDeluxePreset& game) const;
    engine::Routine PlayBonusLoop();
    void StopBonusLoop();

    engine::Ref<SpinWheel> wheel;
    engine::Ref<SpinPrompt> pressToSpin, poster;
    engine::Ref<CindrelDeluxeBonusGame> bonusGame;
    engine::Ref<ForcingButton> forcedSegment;
    engine::Ref<engine::SceneObject> activatedBadge;
    engine::Ref<engine::Label> posterHands, posterGoal;
    std::vector<engine::Ref<engine::Picture>> posterCards;
    std::string bonusStart, bonusMusic;

    bool isWheelEarned = false;
    engine::RunningRoutine bonusLoop;
    engine::Voice bonusVoice;
};

}  // namespace casino::poker
