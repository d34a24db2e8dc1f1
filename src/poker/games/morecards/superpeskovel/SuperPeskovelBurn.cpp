#include "poker/games/morecards/superpeskovel/SuperPeskovelBurn.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(SuperPeskovelBurn);

void SuperPeskovelBurn::Describe(engine::Fields& fields) {
    fields("button", burnButton)("burnSign", burnGraphic)("heldSign", heldGraphic);
    fields("warning", warning)("fire", fire)("appearsClip", appearsClip);
    fields("heldClip", heldClip)("unheldClip", unheldClip)("burnClip", burnClip)("movesClip", movesClip);
}

void SuperPeskovelBurn::OnEnable() { Listen(burnButton->OnClick, &SuperPeskovelBurn::OnBurnPressed); }

void SuperPeskovelBurn::EnableBurnButton(bool peekComboFound) {
    burnCard = true;
    warning->SetActive(peekComboFound);
    burnButton->Object().SetActive(true);
    UpdateBurnDisplay();
    Play(appearsClip);
}

void SuperPeskovelBurn::OnBurnPressed() {
    if (GameStateManagerBehaviour::GetState() != GameStateType::WaitingForDraw) return;
    burnCard = !burnCard;
    UpdateBurnDisplay();
    Play(burnCard ? unheldClip : heldClip);
}

void SuperPeskovelBurn::UpdateBurnDisplay() {
    burnGraphic->SetActive(burnCard);
    heldGraphic->SetActive(!burnCard);
}

void SuperPeskovelBurn::Burn() {
    Hide();
    fire->SetActive(true);
    Play(burnClip);
}

void SuperPeskovelBurn::Keep() {
    Hide();
    Play(movesClip);
}

void SuperPeskovelBurn::Hide() {
    burnButton->Object().SetActive(false);
    fire->SetActive(false);
}

void SuperPeskovelBurn::Play(const std::string& clip) {
    engine::TheSounds().Stop(voice);
    voice = AudioManagerBehaviour::instance->PlayClip(clip);
}

}  // namespace casino::poker
