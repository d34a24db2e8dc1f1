// Elvastra's rose window: a wheel whose slices the player fills over many rounds and visits. A slice that is
// earned stays behind its door until the wheel comes forward; a full wheel is spun, and then cleared.
#pragma once

#include "engine/animation/Animator.h"
#include "poker/features/wheel/SpinWheel.h"
#include "poker/framework/kit/CarriedOver.h"
#include "poker/games/wheels/elvastra/Slices.h"

namespace casino::poker {

class ElvastraWheel : public SpinWheel {
public:
    static inline engine::Ref<ElvastraWheel> instance;

    // Puts the award into one empty slice at random, or into all of them.
    void addSegment(elvastra::Earned earned);
    // Played after a round that has earned a slice. What a spin wins goes into the ledger.
    engine::Routine doWheelAction();
    // Empties the wheel, if it has been spun.
    void ClearAfterSpin();

    // 0 for an empty slice.
    int GetValue(int slice) const;
    bool IsFull() const { return EmptySlices().empty(); }
    // What the spin of this round has won; 0 without one.
    int GetSpinWinnings() const { return spinWinnings; }
    // Whether the player is looking at the wheel between two rounds.
    bool IsShowing() const { return showing.IsRunning(); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override {
        SpinWheel::OnStart();
        GetSavedWheelStats();
    }
    void OnLateFrame() override;

private:
    std::vector<int> EmptySlices() const;
    int RandomEmptySlice() const;
    void GetSavedWheelStats();

    engine::Routine showWheel();
    engine::Routine ComeForward();
    engine::Routine OpenDoors();
    engine::Routine SpinAndAward();
    // Waits for this time, or until a tap.
    engine::Routine Linger(float seconds);
    engine::Routine GoBack();

    std::vector<engine::Ref<engine::Animator>> wheelCovers;  // by slice
    engine::Ref<engine::SceneObject> alternateSign, wheelPrompt, wheelPromptAll, previousWin;
    engine::Ref<engine::Label> previousWinText;
    engine::Ref<engine::Button> wheelButton, goUpButton, dealButton;
    std::string dropStopSound, openSegmentSound, coinSound;
    float signDisplayDuration = 1, scaleNumberDuration = 3, congratsDuration = 3;  // seconds

    CarriedOver values;  // what the player has filled the slices with; 0 for the others, and for jackpots
    std::array<bool, elvastra::sliceCount> segmentRevealed{};
    bool revealingMultiple = false;
    int spinWinnings = 0;
    engine::RunningRoutine showing;
};

}  // namespace casino::poker
