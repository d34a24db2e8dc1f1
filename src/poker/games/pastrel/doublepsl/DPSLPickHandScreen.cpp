#include "poker/games/pastrel/doublepsl/DPSLPickHandScreen.h"

#include "engine/core/Fields.h"
#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

REGISTER_COMPONENT(DPSLPickHandScreen);

void DPSLPickHandScreen::Describe(engine::Fields& fields) {
    PSLPickHandScreen::Describe(fields);
    fields("dealOrDraw", toggle);
}

void DPSLPickHandScreen::OnEnable() {
    PSLPickHandScreen::OnEnable();
    Listen(toggle->OnClick, &DPSLPickHandScreen::ToggleMultiply);
}

void DPSLPickHandScreen::Multiply(int picked) {
    if (!PicksDraw()) return PSLPickHandScreen::Multiply(picked);
    multiplyDraw = picked > 1 ? picked : 0;
    Send<PublicMessage::DPSLPickMultiplier>(multiplyDraw);
}

void DPSLPickHandScreen::ForgetMultipliers() {
    multiplyDraw = 0;
    PSLPickHandScreen::ForgetMultipliers();
}

void DPSLPickHandScreen::UpdateLabel() {
    multiplyLabel->SetText(
        fmt::format("Multiply Deal: {} Draw: {} = {}", multiply, multiplyDraw, multiply + multiplyDraw));
}

}  // namespace casino::poker
