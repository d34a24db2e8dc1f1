#include "poker/games/bonuses/morvanth/MorvanthBonusScreen.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "foundation/DefaultAnswer.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(MorvanthBonusScreen);

namespace {

bool CanView() {
    const GameStateType state = GameStateManagerBehaviour::GetState();
    return state == GameStateType::WaitingForDeal || state == GameStateType::WaitingForDraw;
}

}  // namespace

void MorvanthBonusScreen::Describe(engine::Fields& fields) {
    fields("panel", panel)("returnMessage", returnMessage)("viewButton", viewButton)("anywhere", anywhere);
    fields("covered", covered)("slideClip", slideClip);
}

void MorvanthBonusScreen::OnEnable() {
    Listen(viewButton->OnClick, [this] {
        if (CanView()) Slide(true);
    });
    const auto dismiss = [this] {
        if (!isLocked && !IsSliding()) Slide(false);
    };
    Listen(anywhere->OnClick, dismiss);
    Listen(DefaultAnswer::OnGoOn, dismiss);
}

void MorvanthBonusScreen::OnFrame() { viewButton->isReady = CanView(); }

engine::Tween MorvanthBonusScreen::Slide(bool down) {
    constexpr float seconds = 1;
    if (std::exchange(isDown, down) == down) return slide;
    if (down) Cover(true);
    AllowReturn(down && !isLocked);
    AudioManagerBehaviour::instance->PlayClip(slideClip);
    slide = engine::MoveTo(*panel, {0, down ? 0 : -panel->Size().y}, seconds).Ease(engine::Ease::InOutCubic);
    if (!down) slide.OnDone([this] { Cover(false); });
    return slide;
}

engine::Routine MorvanthBonusScreen::StayDown(float seconds) {
    isLocked = false;
    AllowReturn(isDown);
    const double end = engine::TheWorld().Now() + seconds;
    while (isDown && engine::TheWorld().Now() < end) co_await engine::NextFrame();
    co_await Slide(false);
}

void MorvanthBonusScreen::AllowReturn(bool isAllowed) {
    returnMessage->SetActive(isAllowed);
    anywhere->isReady = isAllowed;
}

void MorvanthBonusScreen::Cover(bool covers) {
    panel->alpha = covers ? 1 : 0;
    anywhere->Object().SetActive(covers);
    for (const auto& object : covered) object->isInteractable = !covers;
    if (covers)
        PlayScreenInterfaceBehaviour::instance->DisableAllControls();
    else
        PlayScreenInterfaceBehaviour::instance->RestoreAllControls();
}

}  // namespace casino::poker
