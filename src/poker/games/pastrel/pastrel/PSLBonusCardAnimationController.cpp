#include "poker/games/pastrel/pastrel/PSLBonusCardAnimationController.h"

#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "poker/games/pastrel/pastrel/MultiplierLadder.h"
#include "poker/games/pastrel/pastrel/PSLAudioManager.h"
#include "poker/games/pastrel/pastrel/PeacockFan.h"

namespace casino::poker {

REGISTER_COMPONENT(PSLBonusCardAnimationController);

using BonusCard = PSLBonusCardAnimationController;

void BonusCard::Describe(engine::Fields& fields) {
    fields("digit", digitAnimation)("stage", stage)("card", card)("shade", shade)("show", show);
    fields("initialTime", initialTime)("timeSlowdown", timeSlowdown);
    fields("secondsBeforeMoving", secondsBeforeMoving);
}

void BonusCard::ChooseMultiply(int multiplier, const engine::SceneObject& slot,
                               const engine::SceneObject& box) {
    multiply = multiplier;
    slotPosition = slot.WorldPosition();
    slotScale = slot.Size().y / card->Size().y;
    staticXPosition = box.WorldPosition();
    Start(Play());
}

engine::Routine BonusCard::Play() {
    co_await Rise();
    co_await Spin();
    co_await Fly();
    Send<PublicMessage::PSLSetMultiplier>(multiply);
    co_await Leave();
    Send<PublicMessage::PSLStartYarrowen>();
    Object().Destroy();
}

engine::Routine BonusCard::Rise() {
    const engine::Vec2 middle = stage->at;
    stage->SetWorldPosition(slotPosition);
    stage->scale = {slotScale, slotScale};
    show->Play("Turn");
    PSLAudioManager::PlayMultiplyOpen();
    FadeTo(*shade, 1, 0.4f);
    co_await engine::Seconds(0.45);
    ScaleTo(*stage, 1, 0.45f).Ease(engine::Ease::OutBack);
    co_await MoveTo(*stage, middle, 0.35f).Ease(engine::Ease::OutCubic);
}

engine::Routine BonusCard::Spin() {
    constexpr int slowFrames = 3;
    stage->Need("Fan").SetActive(true);
    show->Play("Spin");
    PSLAudioManager::PlayMultiplySpin();
    float frameTime = initialTime;
    for (int count = 0, shown = multiply; count < numberOfFramesShownBeforeSlowing + slowFrames; ++count) {
        if (count >= numberOfFramesShownBeforeSlowing) frameTime *= timeSlowdown;
        digitAnimation->SetFrame(shown = NextDecoy(shown));
        co_await engine::Seconds(frameTime);
    }
    digitAnimation->SetFrame(multiply);
    stage->Need("GoldFan").SetActive(true);
    show->Play("Hit");
    PSLAudioManager::PlayMultiplyHit();
    co_await engine::Seconds(secondsBeforeMoving);
}

// Never the number just shown, the one that will come, or a 3.
int BonusCard::NextDecoy(int shown) const {
    for (;;) {
        const int decoy =
            bonusCardMultipliers[engine::TheDecorRandom().Range(0, bonusCardMultipliers.size())];
        if (decoy != shown && decoy != multiply && decoy != 3) return decoy;
    }
}

engine::Routine BonusCard::Fly() {
    constexpr float seconds = 1, sizeInBox = 0.5f;
    engine::SceneObject& digit = digitAnimation->Object();
    const engine::Vec2 onCard = digit.WorldPosition();
    show->Play("Fold");
    digit.SetParent(&Object());
    digit.SetWorldPosition(staticXPosition);
    const engine::Vec2 to = digit.Position();
    digit.SetWorldPosition(onCard);
    const engine::Vec2 overTheTop = (digit.Position() + to) / 2 - engine::Vec2{0, 110};

    PSLAudioManager::PlayMultiplyMoveClip();
    for (PeacockFan* fan : stage->GetAll<PeacockFan>()) fan->SpreadTo(0, seconds / 2);
    FadeTo(*shade, 0, seconds / 2);
    MoveWorldTo(*stage, slotPosition, seconds).Ease(engine::Ease::InOutCubic);
    ScaleTo(*stage, slotScale, seconds).Ease(engine::Ease::InOutCubic);
    ScaleTo(digit, sizeInBox, seconds).Ease(engine::Ease::InBack);
    const engine::Tween flight = MoveAlong(digit, {overTheTop, to}, seconds).Ease(engine::Ease::InOutQuad);
    co_await flight;
}

engine::Routine BonusCard::Leave() {
    constexpr float seconds = 0.5f;
    engine::SceneObject& digit = digitAnimation->Object();
    PSLAudioManager::PlayMultiplyLanded();
    show->Play("Leave");
    digitAnimation->SetX();
    digit.alpha = 0.5f;
    FadeTo(digit, 0, seconds / 2);
    co_await MoveTo(digit, digit.at + engine::Vec2{flyingXOffest, 0}, seconds).Ease(engine::Ease::OutCubic);
}

}  // namespace casino::poker
