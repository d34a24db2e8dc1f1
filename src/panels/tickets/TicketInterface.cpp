#include "panels/tickets/TicketInterface.h"

#include "engine/core/Fields.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/ForeignText.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"

namespace casino::BugTracker {

REGISTER_COMPONENT(TicketInterface);

namespace {

constexpr int normalPriority = 2;

std::string Chosen(const engine::DropDown& list) { return list.Options().at(list.Selected()); }

}  // namespace

void TicketInterface::AttachmentChoice::Set(bool attached) {
    isAttached = attached;
    captureButton->SetInteractable(!attached);
    destroyButton->SetInteractable(attached);
}

void TicketInterface::Describe(engine::Fields& fields) {
    DialogPanel::Describe(fields);
    fields("ticketGroup", ticketGroup)("taskPrefab", taskPrefab);
    fields("pageButtons", pageButtons)("pageGroups", pageGroups);
    fields("previousButton", previousButton)("continueButton", continueButton);
    fields("discardButtonText", discardButtonText)("warningText", warningText)("statusText", statusText);
    fields("usernameInput", usernameInput)("passwordInput", passwordInput);
    fields("showHideButton", showHideButton)("showHideButtonText", showHideButtonText);
    fields("summaryInput", summaryInput)("descriptionInput", descriptionInput);
    fields("assigneeDropdown", assigneeDropdown)("milestoneDropdown", milestoneDropdown);
    fields("priorityDropdown", priorityDropdown);
    fields("deviceLogCaptureButton", deviceLog.captureButton);
    fields("deviceLogDestroyButton", deviceLog.destroyButton);
    fields("screenshotCaptureButton", screenshot.captureButton);
    fields("screenshotDestroyButton", screenshot.destroyButton);
    fields("summaryText", summaryText)("descriptionText", descriptionText)("assigneeText", assigneeText);
    fields("milestoneText", milestoneText)("priorityText", priorityText)("attachmentsText", attachmentsText);
}

void TicketInterface::OnEnable() {
    DialogPanel::OnEnable();
    ListenToControls();
    ListenToManager();
}

void TicketInterface::ListenToControls() {
    Listen(previousButton->OnClick, [this] { ShowPage(activePageIndex - 1); });
    Listen(continueButton->OnClick, &TicketInterface::OnContinueClicked);
    for (const auto& input : {usernameInput, passwordInput, summaryInput, descriptionInput})
        Listen(input->OnChange, [this](const std::string&) {
            Warn("");
            RefreshContinue();
        });
    Listen(showHideButton->OnChange,
           [this](bool isShown) { showHideButtonText->SetText(isShown ? "Hide" : "Show"); });
    Listen(deviceLog.captureButton->OnClick, [this] { deviceLog.Set(true); });
    Listen(deviceLog.destroyButton->OnClick, [this] { deviceLog.Set(false); });
    Listen(screenshot.captureButton->OnClick, &TicketInterface::OnScreenshotCaptureClicked);
    Listen(screenshot.destroyButton->OnClick, [this] { screenshot.Set(false); });
}

void TicketInterface::ListenToManager() {
    Listen(TicketManager::OnUserSent, [this] {
        Warn("");
        LockPanel(true);
    });
    Listen(TicketManager::OnUserUpdate, [this](const std::string& text) { statusText->SetText(text); });
    Listen(TicketManager::OnUserDone, &TicketInterface::OnUserDone);
    Listen(TicketManager::OnAssigneesAvailable, &TicketInterface::OnAssigneesAvailable);
    Listen(TicketManager::OnMilestonesAvailable, &TicketInterface::OnMilestonesAvailable);
    Listen(TicketManager::OnDataSent, [this] {
        ShowPage(Progress);
        LockPanel(true);
    });
    Listen(TicketManager::OnDataUpdate, &TicketInterface::OnDataUpdate);
    Listen(TicketManager::OnDataDone, [this](bool, const std::string& failure) {
        Warn(failure);
        LockPanel(false);
    });
}

void TicketInterface::Open() {
    DialogPanel::Open();
    if (!std::exchange(isKept, true)) InitPanel();
}

// A change of scene closes the panel too, but keeps the ticket, or the news of what has become of it.
void TicketInterface::Dismiss() {
    if (!ticketGroup->isInteractable) return;
    isKept = false;
    Close();
}

void TicketInterface::InitPanel() {
    if (firstUse) {
        usernameInput->SetText("");
        passwordInput->SetText("");
    }
    summaryInput->SetText("");
    descriptionInput->SetText("");
    assigneeDropdown->Select(0);
    milestoneDropdown->Select(0);
    priorityDropdown->Select(normalPriority);
    deviceLog.Set(false);
    screenshot.Set(false);
    for (const auto& [id, row] : std::exchange(taskObjects, {})) row->Destroy();
    ShowPage(firstUse ? SignIn : Details);
    if (!TicketManager::IsAvailable()) Warn(TicketManager::notAvailable);
}

void TicketInterface::ShowPage(int index) {
    activePageIndex = index;
    for (int page = 0; page < std::ssize(pageGroups); ++page) {
        using enum TicketButton::ButtonState;
        pageButtons.at(page)->SetState(page <= index ? Active : Normal);
        pageButtons.at(page)->SetView(page == index);
        pageGroups[page]->SetActive(page == index);
    }
    previousButton->Object().SetActive(index != SignIn && index != Progress);
    continueButton->Object().SetActive(index != Progress);
    discardButtonText->SetText(index == Progress ? "Close" : "Discard");
    Warn("");
    if (index == Review) FillReview();
    RefreshContinue();
}

void TicketInterface::FillReview() {
    engine::ForeignText::Show(*summaryText, summaryInput->Text());
    engine::ForeignText::Show(*descriptionText, descriptionInput->Text());
    engine::ForeignText::Show(*assigneeText,
                              assigneeDropdown->Selected() > 0 ? Chosen(*assigneeDropdown) : "Unassigned.");
    engine::ForeignText::Show(*milestoneText,
                              milestoneDropdown->Selected() > 0 ? Chosen(*milestoneDropdown) : "None.");
    priorityText->SetText(Chosen(*priorityDropdown));
    constexpr const char* attached[2][2] = {{"None.", "Screenshot."},
                                            {"Device Log.", "Device Log & Screenshot."}};
    attachmentsText->SetText(attached[deviceLog.isAttached][screenshot.isAttached]);
}

void TicketInterface::RefreshContinue() {
    const auto areFilled = [](const auto& one, const auto& other) {
        return !one->Text().empty() && !other->Text().empty();
    };
    continueButton->SetInteractable(activePageIndex == SignIn ? areFilled(usernameInput, passwordInput)
                                                              : areFilled(summaryInput, descriptionInput));
}

// The warning takes the place of the status.
void TicketInterface::Warn(const std::string& text) {
    engine::ForeignText::Show(*warningText, text);
    statusText->SetText("");
}

void TicketInterface::OnContinueClicked() {
    if (activePageIndex == SignIn)
        TicketManager::instance->SetCredentials(usernameInput->Text(), passwordInput->Text());
    else if (activePageIndex == Review)
        TicketManager::instance->CreateTicket(
            {.assignee_id = assignees.at(assigneeDropdown->Selected()).id,
             .description = descriptionInput->Text(),
             .milestone_id = milestones.at(milestoneDropdown->Selected()).id,
             .priority = std::to_string(priorityDropdown->Selected() + 1),
             .summary = summaryInput->Text()},
            deviceLog.isAttached, screenshot.isAttached);
    else
        ShowPage(activePageIndex + 1);
}

void TicketInterface::OnScreenshotCaptureClicked() {
    screenshot.Set(true);
    HidePanel(true);
    TicketManager::instance->TakeScreenshot([self = engine::Ref(this)] {
        if (self) self->HidePanel(false);
    });
}

void TicketInterface::OnUserDone(bool isSuccess, const std::string& text) {
    firstUse = !isSuccess;
    if (isSuccess)
        ShowPage(Details);
    else
        Warn(text);
    LockPanel(false);
}

void TicketInterface::OnAssigneesAvailable(const std::vector<Assignee>& people) {
    assignees.resize(1);
    std::vector<std::string> names{"<unassigned>"};
    for (const Assignee& person : people) {
        assignees.push_back(person);
        names.push_back(person.ShortName());
    }
    assigneeDropdown->SetOptions(names);
    assigneeDropdown->Select(0);
}

void TicketInterface::OnMilestonesAvailable(const std::vector<Milestone>& goals) {
    milestones.resize(1);
    std::vector<std::string> titles{"<none>"};
    for (const Milestone& goal : goals) {
        milestones.push_back(goal);
        titles.push_back(goal.title);
    }
    milestoneDropdown->SetOptions(titles);
    milestoneDropdown->Select(0);
}

void TicketInterface::OnDataUpdate(const TicketManager::Task& task) {
    engine::Ref<engine::SceneObject>& row = taskObjects[task.id];
    if (!row) {
        row = taskPrefab->Copy();
        row->name = fmt::format("Task{}", task.id);
        row->SetActive(true);
    }
    row->Need("Heading").Need<engine::Label>().SetText(task.heading);
    row->Need("Status").Need<engine::Label>().SetText(task.status);
}

}  // namespace casino::BugTracker
