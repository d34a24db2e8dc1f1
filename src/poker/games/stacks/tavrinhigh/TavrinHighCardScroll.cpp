#include "poker/games/stacks/tavrinhigh/TavrinHighCardScroll.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/ui/Input.h"

namespace casino::poker {

REGISTER_COMPONENT(TavrinHighCardScroll);

namespace {

constexpr float scrollSeconds = 0.3f;
constexpr float cloudsPace = 0.4f;  // they are far away

}  // namespace

void TavrinHighCardScroll::Describe(engine::Fields& fields) {
    fields("building", building)("roof", roof)("clouds", clouds)("floors", floors);
    fields("scrollButton", scrollButton)("mainLabel", mainLabel)("bonusLabel", bonusLabel);
    fields("normalHands", normalHands)("floorHeight", floorHeight)("headroom", headroom);
}

void TavrinHighCardScroll::OnEnable() {
    Listen(scrollButton->OnClick, [this] {
        engine::TheInput().IgnoreSecondTap();
        UpdateTargetHand(target == 0 ? normalHands + bonusHands - 1 : 0);
    });
}

void TavrinHighCardScroll::SetBonusHands(int count) {
    bonusHands = count;
    for (int floor = 0; floor < std::ssize(floors); ++floor) floors[floor]->SetActive(floor < count);
    roof->at.y = floors.at(count - 1)->at.y - roof->Size().y;
}

void TavrinHighCardScroll::UpdateTargetHand(int hand) {
    const float height =
        hand < normalHands ? 0 : static_cast<float>(hand - normalHands + 1) * floorHeight + headroom;
    if (std::exchange(target, height) == height) return;
    movement = engine::MoveTo(*building, {0, height}, scrollSeconds).Ease(engine::Ease::InOutSine);
    engine::MoveTo(*clouds, {0, height * cloudsPace}, scrollSeconds).Ease(engine::Ease::InOutSine);
    mainLabel->SetActive(height == 0);
    bonusLabel->SetActive(height != 0);
}

engine::Routine TavrinHighCardScroll::ScrollTo(int hand) {
    UpdateTargetHand(hand);
    while (movement.IsRunning()) co_await engine::NextFrame();
}

engine::Routine TavrinHighCardScroll::ClimbTo(int hand) {
    UpdateTargetHand(hand);
    co_await engine::Seconds(scrollSeconds);
}

}  // namespace casino::poker
