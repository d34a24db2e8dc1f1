#include "poker/games/pastrel/pastrel/PSLPickHandScreen.h"

#include "engine/core/Fields.h"
#include "foundation/Instance.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/games/pastrel/pastrel/PSLDealingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(PSLPickHandScreen);

void PSLPickHandScreen::Describe(engine::Fields& fields) {
    PickScreenInterfaceBehaviour::Describe(fields);
    fields("multiplyButtons", multiplyButtons)("multiplyLabel", multiplyLabel);
}

void PSLPickHandScreen::OnEnable() {
    PickScreenInterfaceBehaviour::OnEnable();
    for (size_t index = 0; index < multiplyButtons.size(); ++index)
        Listen(multiplyButtons[index]->OnClick, [this, index] {
            AudioManagerBehaviour::PlayButtonClick();
            Multiply(index == 0 ? 1 : bonusCardMultipliers.at(index - 1));
            UpdateLabel();
        });
    Listen(On<PublicMessage::PSLResetMultiplier>(), [this](int) { ForgetMultipliers(); });
}

void PSLPickHandScreen::Multiply(int picked) {
    multiply = picked;
    Send<PublicMessage::PSLPickMultiplier>(picked);
}

void PSLPickHandScreen::Reset() {
    PickScreenInterfaceBehaviour::Reset();
    if (auto* dealer = Instance<PSLDealingSystem>()) dealer->ClearPicks();
    ForgetMultipliers();
}

void PSLPickHandScreen::ForgetMultipliers() {
    multiply = 1;
    UpdateLabel();
}

void PSLPickHandScreen::UpdateLabel() { multiplyLabel->SetText(fmt::format("Multiply {}", multiply)); }

}  // namespace casino::poker
