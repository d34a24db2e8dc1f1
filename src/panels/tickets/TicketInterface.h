// Leads a tester through a bug ticket: sign in to the tracker, describe the bug, choose attachments, look it
// over, and watch it being sent. Whoever has signed in once begins at the description.
#pragma once

#include <map>

#include "foundation/dialogs/DialogPanel.h"
#include "panels/tickets/TicketButton.h"
#include "services/tickets/TicketManager.h"

namespace engine {
class DropDown;
class TextField;
class Toggle;
}  // namespace engine

namespace casino::BugTracker {

class TicketInterface : public DialogPanel {
public:
    static inline engine::Ref<TicketInterface> instance;

    void Open() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;
    void Dismiss() override;

private:
    enum Page { SignIn, Details, Attachments, Review, Progress };

    // The tester's choice whether a file goes with the ticket.
    struct AttachmentChoice {
        engine::Ref<engine::Button> captureButton, destroyButton;
        bool isAttached = false;

        void Set(bool attached);
    };

    void ListenToControls();
    void ListenToManager();

    void InitPanel();
    void ShowPage(int index);
    void FillReview();
    void RefreshContinue();
    void LockPanel(bool isLocked) { ticketGroup->isInteractable = !isLocked; }
    void HidePanel(bool isHidden) { ticketGroup->alpha = isHidden ? 0 : 1; }
    void Warn(const std::string& text);

    void OnContinueClicked();
    void OnScreenshotCaptureClicked();
    void OnUserDone(bool isSuccess, const std::string& text);
    void OnAssigneesAvailable(const std::vector<Assignee>& people);
    void OnMilestonesAvailable(const std::vector<Milestone>& goals);
    void OnDataUpdate(const TicketManager::Task& task);

    engine::Ref<engine::SceneObject> ticketGroup, taskPrefab;
    std::vector<engine::Ref<TicketButton>> pageButtons;
    std::vector<engine::Ref<engine::SceneObject>> pageGroups;
    engine::Ref<engine::Button> previousButton, continueButton;
    engine::Ref<engine::Label> discardButtonText, warningText, statusText;

    engine::Ref<engine::TextField> usernameInput, passwordInput, summaryInput, descriptionInput;
    engine::Ref<engine::Toggle> showHideButton;
    engine::Ref<engine::Label> showHideButtonText;
    engine::Ref<engine::DropDown> assigneeDropdown, milestoneDropdown, priorityDropdown;
    AttachmentChoice deviceLog, screenshot;
    engine::Ref<engine::Label> summaryText, descriptionText, assigneeText, milestoneText, priorityText,
        attachmentsText;

    int activePageIndex = SignIn;
    bool firstUse = true;  // until a sign-in has succeeded
    bool isKept = false;   // what the panel shows: until the tester closes it
    // As the drop-downs list them: the first entry stands for none.
    std::vector<Assignee> assignees{1};
    std::vector<Milestone> milestones{1};
    std::map<int, engine::Ref<engine::SceneObject>> taskObjects;
};

}  // namespace casino::BugTracker
