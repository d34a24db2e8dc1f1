// Where the player picks the colour of the theme: one of the presets, or a mix of red, green and blue. A
// colour that is not applied stays on the sliders until another theme comes into force.
#pragma once

#include <array>

#include "foundation/dialogs/DialogPanel.h"
#include "services/themes/Theme.h"

namespace engine {
class Picture;
class Slider;
}  // namespace engine

namespace casino {

class ThemeInterface : public DialogPanel {
public:
    static inline engine::Ref<ThemeInterface> instance;

    void Open() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    void OnColorClicked(int index);
    void OnSliderMoved();
    void OnApplyClicked();
    void Configure(const Theme& theme);

    std::vector<engine::Ref<engine::Button>> colorButtons;
    std::vector<engine::Color> availableColors;  // one for each of them
    std::array<engine::Ref<engine::Slider>, 3> sliders;
    engine::Ref<engine::Button> applyButton;
    std::vector<engine::Ref<engine::Picture>> previews;  // take the colour as it is mixed
    engine::Ref<engine::SceneObject> highlight;          // beside the presets, over the chosen one

    Theme configured;
};

}  // namespace casino
