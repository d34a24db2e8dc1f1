// The developers' panel. It changes the pace of adverts and of the review prompt, triggers what players
// seldom see, and leads to the other tools.
#pragma once

#include "foundation/dialogs/DialogPanel.h"

namespace engine {
class Label;
class TextField;
class Toggle;
}  // namespace engine

namespace casino {

class TestingPanel : public DialogPanel {
public:
    static inline engine::Ref<TestingPanel> instance;

    void Open() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;

private:
    void OnOpened();
    void ShowValues();

    void SetAdValues();
    void SetTimedAdValues();
    void SetReviewPrompt();
    void FakeBigHit();
    void ShowBigHit();
    void PostGameData();
    void OpenPaytableTesting();
    void OpenTicketPanel();
    void PromptUpdate(bool forceLock);
    void ScheduleNotification();

    engine::Ref<engine::TextField> adStartInput, adFrequencyInput, adRewardedPromptInput;
    engine::Ref<engine::TextField> timedAdMinMinutes, timedAdMinSeconds, reviewPromptInput;
    engine::Ref<engine::Toggle> reviewPromptToggle;
    engine::Ref<engine::Button> adSettingsBtn, timedAdBtn, reviewPromptBtn;
    engine::Ref<engine::Button> fakeBigHitBtn, showBigHitBtn, postGameDataBtn, paytableTestingBtn;
    engine::Ref<engine::Button> uploadedBigHitsBtn, basicExpireBtn, lmDevToolsBtn, ticketButton;
    engine::Ref<engine::Button> updateAppPromptBtn, updateAppPromptForceLockBtn, scheduleNotificationButton;
    engine::Ref<engine::Label> status;
    std::vector<engine::Ref<engine::SceneObject>> pokerOnlyGrps;
};

}  // namespace casino
