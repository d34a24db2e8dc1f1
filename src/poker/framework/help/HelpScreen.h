// The help of a poker game: pages to leaf through between two hands, and a single one during a hand.
#pragma once

#include <vector>

#include "foundation/Instance.h"
#include "foundation/dialogs/DialogPanel.h"
#include "foundation/widgets/Pager.h"

namespace casino::poker {

class HelpScreen : public DialogPanel {
public:
    static inline engine::Ref<HelpScreen> instance;

    void Open() override;
    virtual void ExitHelp();
    // Leaves the help for the pay table.
    void Paytable();
    // For a game that is played without the trainer.
    void DisableStoplightPages();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { TakeRole(instance, *this); }
    void OnEnable() override;
    void Dismiss() override { ExitHelp(); }

    engine::Ref<Pager> helpPages;
    engine::Ref<engine::SceneObject> inGameHelpPage;  // can be missing
    bool bPauseOnOpening = true, bResumeOnClosing = false;
    bool exitToSeePays = false;

private:
    engine::Ref<engine::Button> paytableButton;
    std::vector<engine::Ref<engine::SceneObject>> stoplightPages;
};

}  // namespace casino::poker
