#include "poker/framework/kit/ButtonGroup.h"

namespace casino::poker {

void ButtonGroup::Add(const engine::Ref<engine::Button>& button) {
    if (!button) return;
    buttons.push_back(button);
    if (IsDisabled()) Apply();
}

void ButtonGroup::Add(std::initializer_list<engine::Ref<engine::Button>> more) {
    for (const auto& button : more) Add(button);
}

void ButtonGroup::SetUsable(bool isUsable) const {
    for (const auto& button : buttons) poker::SetUsable(button, isUsable);
}

void ButtonGroup::Disable(Reason reason) {
    reasons |= 1u << static_cast<int>(reason);
    Apply();
}

void ButtonGroup::Restore(Reason reason) {
    reasons &= ~(1u << static_cast<int>(reason));
    Apply();
}

void ButtonGroup::Apply() const {
    for (const auto& button : buttons)
        if (button) button->Object().isInteractable = !IsDisabled();
}

void SetUsable(const engine::Ref<engine::Button>& button, bool isUsable) {
    if (button) button->SetInteractable(isUsable);
}

void SetShown(const engine::Ref<engine::Button>& button, bool isShown) {
    if (button) button->Object().SetActive(isShown);
}

}  // namespace casino::poker
