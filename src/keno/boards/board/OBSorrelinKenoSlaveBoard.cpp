#include "keno/boards/board/OBSorrelinKenoSlaveBoard.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "keno/boards/board/OBSorrelinKenoBoard.h"
#include "keno/boards/round/OBSorrelinKenoBettingSystem.h"
#include "keno/boards/round/OBSorrelinKenoDrawAnimation.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinKenoSlaveBoard);

void OBSorrelinKenoSlaveBoard::Describe(engine::Fields& fields) {
    fields("face", face)("betOverlay", betOverlay)("betReminder", betReminder)("outline", outline);
    fields("focusScale", focusScale)("numbers", numbers);
}

void OBSorrelinKenoSlaveBoard::OnWake() {
    button = Need<engine::Button>();
    // It grows towards the middle of the small boards, so that one at the edge stays on the screen.
    const engine::Vec2 room = Object().Parent()->Size() - Object().Size();
    face->Object().pivot = {room.x > 0 ? Object().at.x / room.x : 1, Object().at.y / room.y};
}

void OBSorrelinKenoSlaveBoard::OnEnable() {
    Listen(KenoBettingSystem::OnBetChanged, &OBSorrelinKenoSlaveBoard::OnBetChanged);
    Listen(OBSorrelinKenoBoard::OnValuePicked, &OBSorrelinKenoSlaveBoard::OnValuePicked);
    Listen(KenoGameStateManager::OnGameStateBegins,
           [this](KenoGameStateManager::GameState) { AllowTouch(); });
    Listen(button->OnClick,
           [this] { Instance<OBSorrelinKenoBoard>()->FocusSlaveBoard(face->BoardIndex() - 1); });
}

void OBSorrelinKenoSlaveBoard::OnBetChanged(int) {
    SetActive(Instance<OBSorrelinKenoBettingSystem>()->GetBetAtIndex(face->BoardIndex()) > 0);
    if (!isActive) engine::Punch(*betReminder, 0.25f, 0.5f);
}

void OBSorrelinKenoSlaveBoard::SetActive(bool active) {
    if (isFocused && !active) Instance<OBSorrelinKenoBoard>()->UnFocusBoards();
    isActive = active;
    betOverlay->SetActive(!active);
    AllowTouch();
    for (const auto& spot : face->GetValues())
        spot->Pick(active && KenoBoard::instance->IsChosenAHit(spot->number), true);
}

void OBSorrelinKenoSlaveBoard::AllowTouch() const {
    button->SetInteractable(isActive && KenoGameStateManager::IsPicking());
}

void OBSorrelinKenoSlaveBoard::OnValuePicked(int number, bool isPicked) {
    if (isActive) face->GetValue(number).Pick(isPicked, true);
}

void OBSorrelinKenoSlaveBoard::Focus(bool focused) {
    if (focused == isFocused || !isActive) return;
    isFocused = focused;
    outline->SetActive(focused);
    for (const auto& number : numbers) number->alpha = focused ? 1 : 0;
    if (focused) Object().SetIndex(-1);
    engine::Tween growing =
        engine::ScaleTo(face->Object(), focused ? focusScale : 1, 0.18f).Ease(engine::Ease::OutCubic);
    // A skipped round is paid, and photographed, in the frame in which its last board is done.
    if (!focused && OBSorrelinKenoDrawAnimation::IsSkippingAnimations() &&
        KenoGameStateManager::GetState() == KenoGameStateManager::GameState::CollectWinnings)
        growing.Complete();
}

}  // namespace casino::keno
