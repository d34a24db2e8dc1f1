#include "panels/dialogs/ThemeInterface.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Slider.h"
#include "services/themes/ThemeManager.h"

namespace casino {

REGISTER_COMPONENT(ThemeInterface);

void ThemeInterface::Describe(engine::Fields& fields) {
    DialogPanel::Describe(fields);
    fields("colorButtons", colorButtons)("availableColors", availableColors)("highlight", highlight);
    fields("valueRSlider", sliders[0])("valueGSlider", sliders[1])("valueBSlider", sliders[2]);
    fields("applyButton", applyButton)("previews", previews);
}

void ThemeInterface::OnEnable() {
    DialogPanel::OnEnable();
    for (int index = 0; index < std::ssize(colorButtons); ++index) {
        colorButtons[index]->Need<engine::Picture>().style.tint = availableColors.at(index);
        Listen(colorButtons[index]->OnClick, [this, index] { OnColorClicked(index); });
    }
    for (const auto& slider : sliders) Listen(slider->OnChange, [this](float) { OnSliderMoved(); });
    Listen(applyButton->OnClick, &ThemeInterface::OnApplyClicked);
    Listen(ThemeManager::OnThemeChanged, &ThemeInterface::Configure);
}

void ThemeInterface::Open() {
    DialogPanel::Open();
    Configure(configured);
}

void ThemeInterface::OnColorClicked(int index) {
    const engine::Color color = availableColors[index];
    Configure({.presetIndex = index, .colorR = color.r, .colorG = color.g, .colorB = color.b});
}

void ThemeInterface::OnSliderMoved() {
    const auto value = [this](size_t index) { return static_cast<int>(sliders[index]->Value()); };
    Configure({.colorR = value(0), .colorG = value(1), .colorB = value(2)});
}

void ThemeInterface::Configure(const Theme& theme) {
    configured = theme;
    const engine::Color color = theme.GetColor();
    sliders[0]->SetValue(color.r);
    sliders[1]->SetValue(color.g);
    sliders[2]->SetValue(color.b);
    for (const auto& preview : previews) preview->style.tint = color;
    const bool isPreset = theme.presetIndex >= 0 && theme.presetIndex < std::ssize(colorButtons);
    highlight->SetActive(isPreset);
    if (isPreset) highlight->SetPosition(colorButtons[theme.presetIndex]->Object().Position());
}

void ThemeInterface::OnApplyClicked() {
    ThemeManager::ApplyTheme(configured);
    Close();
}

}  // namespace casino
