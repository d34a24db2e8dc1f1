// The roles of Garrowind's table that wait while a multiplier counts up.
#pragma once

#include <optional>

#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "poker/framework/views/StandardSplitHandInterfaceBehaviour.h"

namespace casino::poker {

class GarrowindGameStateController : public GameStateController {
protected:
    bool InterceptGameState(GameStateType NextState) override;
};

class GarrowindHand : public Hand {
public:
    static bool CanHandleTopAwardImmediately();
};

class GarrowindDealingSystem : public DealingSystem {
public:
    void PlayWinSound(int iHandIndex, HandResultType Result) override;

protected:
    // A royal flush has an ace, and is paid after a pause that outlasts the count.
    void HandIsUnbeatable() override;
};

// Keeps the dealt result back, which would give the multiplier away, and spells its win out: 8 x 3 = 24.
class GarrowindHandInterfaceBehaviour : public StandardSplitHandInterfaceBehaviour {
public:
    GarrowindHandInterfaceBehaviour() { winText = WinTextForm::WinFirst; }

    void ShowStandardEvaluation(HandResultType result) override;
    void ShowProspectiveEvaluation(int pretendWinnings) override;

protected:
    void OnEnable() override;

private:
    void ResumeStandardEvaluation();
    void ResumeProspectiveEvaluation();

    std::optional<HandResultType> delayedResult;
    std::optional<int> delayedWinnings;
};

// The play bar, which also says whether the bet arms the multiplier, for as long as no multiplier is shown.
class GarrowindPlayScreenInterface : public PlayScreenInterfaceBehaviour {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void EnableDrawButton() override;
    void ReallyDraw() override;

private:
    void ShowMaxBetMultiplier();
    void HideMaxBetMultiplier();

    engine::Ref<engine::SceneObject> betMaxForMultiplier, betMaxMultiplierActivated;
};

}  // namespace casino::poker
