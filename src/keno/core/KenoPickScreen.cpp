#include "keno/core/KenoPickScreen.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"

namespace casino::keno {

REGISTER_COMPONENT(KenoPickScreen);
REGISTER_COMPONENT(KenoPickScreenValue);

void KenoPickScreen::Describe(engine::Fields& fields) {
    fields("clearButton", clearButton)("closeButton", closeButton)("container", container);
}

void KenoPickScreen::OnWake() {
    TakeRole(instance, *this);
    Close();
}

void KenoPickScreen::OnEnable() {
    Listen(clearButton->OnClick, &KenoPickScreen::Clear);
    Listen(closeButton->OnClick, [] { Close(); });
    Listen(KenoGameStateManager::OnGameStateBegins, &KenoPickScreen::OnGameStateBegins);
}

void KenoPickScreen::OnGameStateBegins(KenoGameStateManager::GameState state) {
    if (state == KenoGameStateManager::GameState::Pick) Clear();
}

void KenoPickScreen::Open() {
    if (!instance) return;
    instance->pickedValues.clear();
    instance->container->SetActive(true);
}

void KenoPickScreen::Close() {
    if (instance) instance->container->SetActive(false);
}

void KenoPickScreen::ClearPicks() {
    if (instance) instance->Clear();
}

void KenoPickScreen::Clear() {
    for (const auto& value : pickValues) value->Show(false);
    pickedValues.clear();
}

int KenoPickScreen::GetNextPick() {
    if (!HasPicks()) return -1;
    const int next = instance->pickedValues.front();
    instance->pickedValues.erase(instance->pickedValues.begin());
    return next;
}

std::vector<int> KenoPickScreen::GetPicks() { return instance ? instance->pickedValues : std::vector<int>(); }

void KenoPickScreen::UpdateWithPicks(std::vector<int>& numbers) {
    const std::vector<int> picks = GetPicks();
    std::copy_n(picks.begin(), std::min(picks.size(), numbers.size()), numbers.begin());
}

bool KenoPickScreen::OnPick(int number) {
    if (std::ranges::find(pickedValues, number) != pickedValues.end()) return false;
    pickedValues.push_back(number);
    if (pickedValues.size() == mostPicks) Close();
    return true;
}

void KenoPickScreenValue::Describe(engine::Fields& fields) { fields("value", value)("pickBadge", pickBadge); }

void KenoPickScreenValue::OnEnable() {
    Listen(Need<engine::Button>().OnClick, &KenoPickScreenValue::OnClick);
    Show(false);
}

void KenoPickScreenValue::Show(bool picked) {
    isPicked = picked;
    pickBadge->SetActive(picked);
}

void KenoPickScreenValue::OnClick() {
    if (isPicked) KenoPickScreen::instance->OnUnpick(value);
    Show(!isPicked && KenoPickScreen::instance->OnPick(value));
}

}  // namespace casino::keno
