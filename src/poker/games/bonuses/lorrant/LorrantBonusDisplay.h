// The pocket of one bonus result: lit while the hold can make it, with a ball in it from the draw on, the
// number of hands that have made it and their award.
#pragma once

#include <string>

#include "engine/animation/Animator.h"
#include "engine/core/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/games/bonuses/lorrant/LorrantRules.h"

namespace casino::poker {

class LorrantBonusDisplay : public engine::Component {
public:
    void SetBonusData(const lorrant::LorrantHandResultData& data, const std::string& name);
    HandResultType GetResult() const { return handResultData.handResult; }
    // Only a pocket with a ball takes hits.
    bool IsEligible() const { return isEligible; }

    void DimDisplay(bool dim) const;
    void ClearAnimation();
    void SpawnBall(int number);
    engine::Tween SpawnBallRolling(int number, const engine::SceneObject& spawn, float delay);
    // Returns what the hit adds to the award.
    int IncrementCounter(bool isShown);

protected:
    void Describe(engine::Fields& fields) override;

private:
    void ShowCredits(int award) const;

    lorrant::LorrantHandResultData handResultData;
    bool isEligible = false;
    int ResultCounter = 0;

    engine::Ref<engine::Picture> ball;
    engine::Ref<engine::SceneObject> light, bonusCredits;
    engine::Ref<engine::Label> nameLabel, hitsLabel, WinningLabel;
    engine::Ref<engine::Animator> sparkle;
    int soundIndex = 0;
    engine::Tween rollUp;
};

}  // namespace casino::poker
