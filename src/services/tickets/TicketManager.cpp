#include "services/tickets/TicketManager.h"

#include "engine/Engine.h"
#include "engine/Letters.h"
#include "engine/LogEvent.h"
#include "engine/devices/DeviceClock.h"
#include "engine/draw/PhotoFile.h"
#include "engine/draw/Window.h"
#include "engine/net/Base64.h"
#include "foundation/App.h"
#include "foundation/LocalTime.h"
#include "foundation/Settings.h"
#include "services/startup/VersionText.h"
#include "webclient/APIInterface.h"
#include "webclient/network/NetworkRequest.h"

namespace casino::BugTracker {

REGISTER_COMPONENT(TicketManager);

namespace {

constexpr double uploadTimeout = 60;  // seconds
constexpr size_t longestReason = 160;

std::string TrackerAddress() { return Settings::current.Locate(Settings::current.bugTracker); }

std::string ReasonOf(const engine::HttpReply& refusal) {
    if (refusal.status == 0) return "The bug tracker cannot be reached.";
    if (refusal.body.empty())
        return fmt::format("The bug tracker has refused with status {}.", refusal.status);
    return refusal.body.substr(0, engine::StartOfLetter(refusal.body, longestReason));
}

}  // namespace

bool TicketManager::IsAvailable() {
    return !TrackerAddress().empty() && Settings::current.bugTrackerProject != 0;
}

void TicketManager::OnEnable() {
    Listen(engine::log::OnWritten,
           [this](engine::log::Level level, std::string_view text) { activeDebugLog.Add(level, text); });
}

void TicketManager::ForgetTester() {
    work.Stop();
    activeUsername = activePassword = "";
    activeScreenshot = {};
}

void TicketManager::SetCredentials(std::string name, std::string password) {
    if (IsBusy()) return;
    activeUsername = std::move(name);
    activePassword = std::move(password);
    work = Start(SetCredentials_Internal());
}

engine::Routine TicketManager::SetCredentials_Internal() {
    OnUserSent.Raise();
    OnUserUpdate.Raise("Verifying credentials...");
    co_await GetData(DataType::Account);
    if (!failure.empty()) co_return OnUserDone.Raise(false, failure);

    OnUserUpdate.Raise("Downloading assignees...");
    co_await GetData(DataType::People);
    OnAssigneesAvailable.Raise(List<Assignee>::Read(reply));
    OnUserUpdate.Raise("Downloading milestones...");
    co_await GetData(DataType::Milestones);
    OnMilestonesAvailable.Raise(List<Milestone>::Read(reply));
    OnUserUpdate.Raise("");
    OnUserDone.Raise(true, "");
}

engine::Routine TicketManager::TakeScreenshot_Internal(std::function<void()> onTaken) {
    co_await engine::EndOfFrame();
    // The frame may not have been drawn.
    engine::TheEngine().Draw();
    activeScreenshot = engine::TheWindow().Capture();
    onTaken();
}

void TicketManager::CreateTicket(Ticket ticket, bool attachDeviceLog, bool attachScreenshot) {
    if (!IsBusy()) work = Start(CreateTicket_Internal(std::move(ticket), attachDeviceLog, attachScreenshot));
}

engine::Routine TicketManager::CreateTicket_Internal(Ticket ticket, bool attachDeviceLog,
                                                     bool attachScreenshot) {
    OnDataSent.Raise();
    activeAttachments.clear();
    failure.clear();
    if (attachDeviceLog && !activeDebugLog.IsEmpty()) {
        engine::log::Info("Ticket of {}: {} {}, LMID {}", LocalTime::Text(LocalTime::dateAndTime),
                          engine::EnumName(App::CurrentAppType), VersionText::Label(),
                          APIInterface::GetUser().lmid);
        const std::string text = activeDebugLog.Text({activePassword, EncodeCredentials()});
        co_await Upload(0, fmt::format("Console_Log_{}.txt", engine::DeviceClock::Milliseconds()), text);
    }
    if (attachScreenshot && !activeScreenshot.IsEmpty())
        co_await Upload(1, fmt::format("Screeenshot_{}.png", engine::DeviceClock::Milliseconds()),
                        engine::EncodePng(activeScreenshot));

    Task task{2, "Submitting ticket..."};
    co_await Post(task, DataType::Tickets, ticket.ToXml());
    if (!activeAttachments.empty()) co_await FindSubmitted(ticket);
    task.id = 3;
    for (const Attachment& attachment : activeAttachments) {
        task = {task.id + 1, fmt::format("Linking file {} to submitted ticket...", attachment.filename)};
        co_await Post(task, DataType::Attachments, attachment.ToXml());
    }
    OnDataDone.Raise(failure.empty(), failure);
}

engine::Routine TicketManager::Upload(int taskId, std::string filename, std::string bytes) {
    if (!failure.empty()) co_return;
    Task task{taskId, fmt::format("Requesting key for attachment: {}...", filename)};
    Begin(task);
    co_await SetData(DataType::Upload, std::move(bytes));
    activeAttachments.push_back({filename, Attachment::KeyIn(reply)});
    if (failure.empty() && activeAttachments.back().key.empty())
        failure = "The bug tracker did not accept the file.";
    End(task);
}

engine::Routine TicketManager::Post(Task task, DataType type, std::string xml) {
    if (!failure.empty()) co_return;
    Begin(task);
    co_await SetData(type, std::move(xml));
    End(task);
}

// The tracker does not return the id of a new ticket.
engine::Routine TicketManager::FindSubmitted(Ticket ticket) {
    if (!failure.empty()) co_return;
    Task task{3, "Requesting submitted ticket ID..."};
    Begin(task);
    co_await GetData(DataType::Tickets, "?limit=5");
    // A description that had been cut short would no longer match.
    const std::vector<Ticket> latest = List<Ticket>::Read(reply, RecordText::Origin::Device);
    const auto found = std::ranges::find_if(latest, [&](const Ticket& one) { return one.IsMatch(ticket); });
    activeID = found == latest.end() ? 0 : found->id;
    if (activeID == 0)
        failure = "The ticket was submitted, but could not be found again to attach its files.";
    End(task);
}

void TicketManager::Begin(Task& task) const {
    task.status = "<b>Pending</b>";
    OnDataUpdate.Raise(task);
}

void TicketManager::End(Task& task) const {
    task.status =
        failure.empty() ? "<color=green><b>Complete</b></color>" : "<color=red><b>Failed</b></color>";
    OnDataUpdate.Raise(task);
}

engine::Routine TicketManager::GetData(DataType type, std::string query) {
    return Ask(
        {.address = GetAddress(type) + ".json" + query, .headers = {{"Content-Type", "application/json"}}});
}

engine::Routine TicketManager::SetData(DataType type, std::string bytes) {
    const bool isUpload = type == DataType::Upload;
    return Ask({.method = engine::HttpMethod::Post,
                .address = GetAddress(type),
                .headers = {{"Accept", "application/xml"}},
                .body = {isUpload ? "application/octet-stream" : "application/xml", std::move(bytes)},
                .timeout = isUpload ? uploadTimeout : 0});
}

engine::Routine TicketManager::Ask(engine::HttpRequest request) {
    if (!IsAvailable()) {
        reply.clear();
        failure = notAvailable;
        co_return;
    }
    request.headers.emplace_back("Authorization", EncodeCredentials());
    const auto answer = std::make_shared<std::optional<engine::HttpReply>>();
    NetworkRequest::Send(std::move(request), [answer](const engine::HttpReply& came) { *answer = came; });
    while (!*answer) co_await engine::NextFrame();
    reply = (*answer)->ok ? (*answer)->body : "";
    failure = (*answer)->ok ? "" : ReasonOf(**answer);
}

std::string TicketManager::GetAddress(DataType type) const {
    const std::string project =
        fmt::format("{}/projects/{}", TrackerAddress(), Settings::current.bugTrackerProject);
    switch (type) {
        case DataType::Account:
            return TrackerAddress() + "/account";
        case DataType::Attachments:
            return fmt::format("{}/tickets/{}/attachments.xml", project, activeID);
        case DataType::Milestones:
            return project + "/milestones";
        case DataType::People:
            return project + "/people";
        case DataType::Tickets:
            return project + "/tickets";
        case DataType::Upload:
            break;
    }
    return fmt::format("{}/messages/{}/attachments/upload", project, Settings::current.bugTrackerMessage);
}

std::string TicketManager::EncodeCredentials() const {
    return "Basic " + engine::EncodeBase64(activeUsername + ":" + activePassword);
}

}  // namespace casino::BugTracker
