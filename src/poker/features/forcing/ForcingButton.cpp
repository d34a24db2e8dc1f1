#include "poker/features/forcing/ForcingButton.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(ForcingButton);

void ForcingButton::Describe(engine::Fields& fields) {
    fields("values", values)("texts", texts)("offText", offText)("label", label);
}

void ForcingButton::OnEnable() {
    Listen(Need<engine::Button>().OnClick, &ForcingButton::Step);
    ShowChoice();
}

std::optional<int> ForcingButton::Get() const {
    const std::optional<size_t> index = chosen.Get();
    return index ? std::optional(values[*index]) : std::nullopt;
}

std::optional<int> ForcingButton::Take() {
    const std::optional<int> value = Get();
    chosen.Clear();
    ShowChoice();
    return value;
}

void ForcingButton::Force(int value) {
    chosen.Force(static_cast<size_t>(std::ranges::find(values, value) - values.begin()));
    ShowChoice();
}

void ForcingButton::Step() {
    AudioManagerBehaviour::PlayButtonClick();
    const std::optional<size_t> last = chosen.Take();
    if (const size_t next = last ? *last + 1 : 0; next < values.size()) chosen.Force(next);
    ShowChoice();
}

void ForcingButton::ShowChoice() {
    const std::optional<size_t> index = chosen.Get();
    label->SetText(!index ? offText : texts.empty() ? std::to_string(values[*index]) : texts.at(*index));
}

}  // namespace casino::poker
