#include "poker/framework/help/HelpScreen.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(HelpScreen);

void HelpScreen::Describe(engine::Fields& fields) {
    DialogPanel::Describe(fields);
    fields("helpPages", helpPages)("inGameHelpPage", inGameHelpPage)("stoplightPages", stoplightPages);
    fields("paytableButton", paytableButton)("exitToSeePays", exitToSeePays);
    fields("pauseOnOpening", bPauseOnOpening)("resumeOnClosing", bResumeOnClosing);
}

void HelpScreen::OnEnable() {
    DialogPanel::OnEnable();
    Listen(On<Message::OpenHelpInterface>(), [this](float) { Open(); });
    if (paytableButton) Listen(paytableButton->OnClick, &HelpScreen::Paytable);
}

void HelpScreen::Open() {
    const bool isBetweenHands = GameStateManagerBehaviour::GetState() == GameStateType::WaitingForDeal;
    if (!isBetweenHands && !inGameHelpPage) return;
    helpPages->Object().SetActive(isBetweenHands);
    if (inGameHelpPage) inGameHelpPage->SetActive(!isBetweenHands);
    DialogPanel::Open();
    if (isBetweenHands && bPauseOnOpening) GameStateManagerBehaviour::Pause();
}

void HelpScreen::ExitHelp() {
    Send<Message::CloseHelpInterface>();
    Close();
    if (bPauseOnOpening || bResumeOnClosing) GameStateManagerBehaviour::Unpause();
    if (exitToSeePays) Send<Message::OpenSeePayTableInterface>();
}

void HelpScreen::Paytable() {
    ExitHelp();
    Send<Message::OpenSeePayTableInterface>();
}

void HelpScreen::DisableStoplightPages() {
    for (const auto& page : stoplightPages) helpPages->Remove(*page);
}

}  // namespace casino::poker
