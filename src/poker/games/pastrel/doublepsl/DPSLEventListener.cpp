#include "poker/games/pastrel/doublepsl/DPSLEventListener.h"

#include "engine/core/Fields.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(DPSLEventListener);

void DPSLEventListener::Describe(engine::Fields& fields) {
    PSLEventListener::Describe(fields);
    fields("sumBox", sumBox)("dealLabel", DealLabel)("drawLabel", DrawLabel);
}

void DPSLEventListener::OnEnable() {
    PSLEventListener::OnEnable();
    ListenTo<PublicMessage::DPSLTriggerMultiplier>(&DPSLEventListener::OnTriggerMultiplier);
}

void DPSLEventListener::OnStart() {
    ShowPrompt();
    ClearLabels();
}

void DPSLEventListener::OnSetMultiplier(int brought) {
    const bool isDeal = GameStateManagerBehaviour::GetState() == GameStateType::Dealing;
    engine::Label& label = isDeal ? *DealLabel : *DrawLabel;
    label.SetText(fmt::format("{}X", brought));
    engine::Punch(label.Object(), 0.4f, 0.5f);

    int total = brought;
    if (isDeal) {
        SetMessage(fmt::format("DEAL: {}X", brought));
    } else if (multiplier == 1) {
        SetMessage(fmt::format("DRAW:{}X", brought));
        SpawnFlyingX();
    } else {
        SetMessage(fmt::format("DEAL: {}X DRAW:{}X", multiplier, brought));
        HideYarrowenBox(false);
        total += multiplier;
    }
    PSLEventListener::OnSetMultiplier(total);
}

void DPSLEventListener::OnUpdateBetPreviews() {
    ShowMultiplyBet();
    AnimateBonusMultiply(1);
    ClearLabels();
    ShowPrompt();
}

void DPSLEventListener::OnZeroDealWinnings() {
    PSLEventListener::OnZeroDealWinnings();
    ClearLabels();
}

void DPSLEventListener::ResetMultiplier() {
    if (multiplier == 1) return ShowPrompt();
    multiplier = 1;
    ShowPaid();
}

void DPSLEventListener::ClearLabels() const {
    DealLabel->SetText("1X");
    DrawLabel->SetText("0X");
    HideYarrowenBox(true);
}

void DPSLEventListener::ShowPrompt() const {
    SetMessage(MultiplyBet() == 2 ? BetMaxMessage : "Bet 7 per hand for a chance at up to 20X on all pays!");
}

}  // namespace casino::poker
