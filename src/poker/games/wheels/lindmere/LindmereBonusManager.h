// Lindmere's feature: a good deal at the bonus bet earns the wheel, whatever becomes of its cards. The wheel
// is played when the hands have been paid, while the round's end is held.
#pragma once

#include "poker/cards/HandResultType.h"
#include "poker/features/forcing/ForcingButton.h"
#include "poker/framework/round/GameStateType.h"
#include "poker/games/wheels/lindmere/LindmereWheel.h"

namespace casino::poker {

class LindmereBonusManager : public BusListener {
public:
    // Whether a dealt result earns the wheel at the current bet, on the active pay table.
    static bool DoesEvalAwardBonus(HandResultType dealt);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    struct Turns {
        int first = 0, second = 0;  // segments; the second counts only where the first leads to it
    };
    Turns DrawTurns();

    void OnDealEvaluationReceived(HandResultType result);
    static void PlayBonusEvalSound(HandResultType result);
    void OnGameStateChange(GameStateType next);
    engine::Routine PlayBonusRound();
    engine::Routine PlayTurn(int segment, bool givesRespin);

    engine::Ref<LindmereWheel> bonusWheel;
    engine::Ref<SpinPrompt> pressToSpin;
    // 1 to 7 are segments of the first face, 8 to 15 those of the second, and 0 is any of them.
    engine::Ref<ForcingButton> forcedAward;
    engine::Ref<engine::SceneObject> flames, earned;

    bool BonusInitiated = false;
    engine::Voice music;
};

}  // namespace casino::poker
