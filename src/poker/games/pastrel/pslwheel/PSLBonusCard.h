// The bonus card, which lies over a dealt card and runs through its pictures, and the box that its last one
// flies to.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/games/pastrel/pslwheel/PSLWheelBonusLogic.h"

namespace casino::poker {

// The picture of an award: a multiplier, or the wheel.
class PSLWheelMultiplier : public engine::Component {
public:
    static constexpr int wheelFrame = 0;

    // A multiplier, or wheelFrame.
    void Show(int frame, bool showsX);
    void ShowCredits(int credits);
    void SetGlow(bool glows) { glow->SetActive(glows); }

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Ref<engine::Label> number;
    engine::Ref<engine::SceneObject> wheel, glow;
};

// It keeps the award until the next deal: a multiplier is dimmed when its round is over, and the wheel's
// credits when WIN no longer includes them.
class PSLBonusBox : public BusListener {
public:
    void Receive(int frame);
    void SetWheelWin(int credits) { picture->ShowCredits(credits); }
    // The fireworks for a round that had its feature.
    void SetLastGame() { fireworks->SetActive(true); }
    void Dim();
    const engine::SceneObject& Place() const { return picture->Object(); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void Clear();

    engine::Ref<PSLWheelMultiplier> picture;
    engine::Ref<engine::SceneObject> empty, fireworks;
};

class PSLBonusCard : public engine::Component {
public:
    // It ends when the box has the award.
    engine::Routine Reveal(PSLWheelBonusLogic::Award award, engine::Ref<engine::SceneObject> slot,
                           engine::Ref<PSLBonusBox> box);

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Routine RunThroughPictures();

    engine::Ref<engine::SceneObject> shown;
    engine::Ref<engine::Animator> show;
    engine::Ref<PSLWheelMultiplier> picture;
    int numFramesCycle = 12;
    float FrameTime = 0.09f, CardWaitTime = 1;  // seconds
    float MultiplierMoveSpeed = 900;            // units a second
};

}  // namespace casino::poker
