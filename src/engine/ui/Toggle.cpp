#include "engine/ui/Toggle.h"

#include "engine/core/Fields.h"
#include "engine/ui/Input.h"

namespace engine {

REGISTER_COMPONENT(Toggle);
REGISTER_COMPONENT(ToggleGroup);

void Toggle::Describe(Fields& fields) {
    Button::Describe(fields);
    fields("on", isOn)("picture", picture)("onPicture", onPicture)("offPicture", offPicture)(
        "offAlpha", offAlpha)("page", page)("submitButton", submitButton);
}

void Toggle::OnWake() {
    if (!picture) picture = Get<Picture>();
    Show(isOn);
}

void Toggle::Show(bool on) {
    isOn = on;
    if (const std::string& name = on ? onPicture : offPicture; picture && !name.empty())
        picture->SetName(name);
    if (offAlpha != 1)
        for (const auto& child : Object().Children()) child->effect.alpha = on ? 1 : offAlpha;
    if (page) page->SetActive(on);
}

void Toggle::SetOn(bool on) {
    if (const auto* group = Object().GetInParents<ToggleGroup>()) {
        if (!on) return;
        for (Toggle* other : group->Toggles())
            if (other != this && other->isOn) other->Show(false);
    }
    Show(on);
}

void Toggle::OnPress() {
    const bool before = isOn;
    SetOn(!isOn);
    if (isOn == before) return;
    TheInput().CountAsOneTap();
    const Ref<ToggleGroup> group = Object().GetInParents<ToggleGroup>();
    OnChange.Raise(isOn);
    if (group) group->OnChange.Raise(group->Selected());
}

bool Toggle::OnKey(std::string_view name) {
    if (!submitButton || !isOn || name == "Space" || !IsPressKey(name)) return Button::OnKey(name);
    if (TheInput().CanReach(*submitButton)) submitButton->Click();
    return true;
}

int ToggleGroup::Selected() const {
    const auto toggles = Toggles();
    const auto on = std::ranges::find_if(toggles, &Toggle::IsOn);
    return on == toggles.end() ? -1 : static_cast<int>(on - toggles.begin());
}

void ToggleGroup::Select(int index) { Toggles().at(index)->SetOn(true); }

void ToggleGroup::OnStart() {
    if (const auto toggles = Toggles(); !toggles.empty()) toggles[std::max(0, Selected())]->SetOn(true);
}

}  // namespace engine
