#include "keno/cards/psl/PSLKenoPickScreen.h"

#include <fmt/format.h>

#include "engine/core/Fields.h"
#include "foundation/widgets/ButtonText.h"

namespace casino::keno {

REGISTER_COMPONENT(PSLKenoPickScreen);

void PSLKenoPickScreen::Describe(engine::Fields& fields) {
    KenoPickScreen::Describe(fields);
    fields("multiplierButton", multiplierButton);
}

void PSLKenoPickScreen::OnEnable() {
    KenoPickScreen::OnEnable();
    Listen(multiplierButton->OnClick, &PSLKenoPickScreen::IncrementMultiplier);
}

void PSLKenoPickScreen::Clear() {
    SetMultiplier(1);
    KenoPickScreen::Clear();
}

void PSLKenoPickScreen::SetMultiplier(int value) {
    multiplier = value;
    SetButtonText(*multiplierButton, value > 1 ? fmt::format("×{}", value) : "MULTIPLIER");
}

}  // namespace casino::keno
