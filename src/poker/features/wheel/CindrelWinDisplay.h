// A panel that springs up with the wheel's prize: a number, which counts while the credits do, or the picture
// of a jackpot. It keeps leaping up until the next round.
#pragma once

#include "engine/ui/Label.h"
#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

class CindrelWinDisplay : public BusListener {
public:
    static inline engine::Ref<CindrelWinDisplay> instance;

    // To be called before the round's win is collected.
    void PrepareToRollUp(int win, bool isJackpot);

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    engine::Tween Grow();
    void StartRollingUp(float seconds);
    engine::Routine PulseAfterCounting();
    void Hide();

    engine::Ref<engine::SceneObject> panel, jackpot;  // the second may be left out
    engine::Ref<engine::Label> credits;
    float growTime = 0.35f, displayLoopWaitTime = 1.5f;  // seconds

    int target = 0;
    engine::Tween counting;
    engine::RunningRoutine pulsing;
};

}  // namespace casino::poker
