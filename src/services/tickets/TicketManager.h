// Files a tester's tickets with the developers' bug tracker, with the app's log and a screenshot if wanted.
// The tester's name and password are held in memory only. One check or ticket runs at a time.
#pragma once

#include "engine/core/Component.h"
#include "engine/draw/Bitmap.h"
#include "engine/net/Http.h"
#include "services/tickets/DeviceLog.h"
#include "services/tickets/TicketRecords.h"

namespace casino::BugTracker {

class TicketManager : public engine::Component {
public:
    // One step in filing a ticket. Its status contains text tags.
    struct Task {
        int id = 0;
        std::string heading, status;
    };

    static inline engine::Ref<TicketManager> instance;

    // The check of name and password: it begins, says what it does, and ends well or with a reason.
    static inline engine::Event<> OnUserSent;
    static inline engine::Event<const std::string&> OnUserUpdate;
    static inline engine::Event<bool, const std::string&> OnUserDone;
    static inline engine::Event<const std::vector<Assignee>&> OnAssigneesAvailable;
    static inline engine::Event<const std::vector<Milestone>&> OnMilestonesAvailable;
    // The same for a ticket.
    static inline engine::Event<> OnDataSent;
    static inline engine::Event<const Task&> OnDataUpdate;
    static inline engine::Event<bool, const std::string&> OnDataDone;

    static constexpr const char* notAvailable = "The bug tracker is not available in this app.";
    static bool IsAvailable();
    bool IsBusy() const { return work.IsRunning(); }

    // Ends what is under way; name, password and screenshot are forgotten.
    void ForgetTester();
    void SetCredentials(std::string name, std::string password);
    // Captures the whole screen, at the end of this frame.
    void TakeScreenshot(std::function<void()> onTaken) { Start(TakeScreenshot_Internal(std::move(onTaken))); }
    void CreateTicket(Ticket ticket, bool attachDeviceLog, bool attachScreenshot);

protected:
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    enum class DataType : uint8_t { Account, Attachments, Milestones, People, Tickets, Upload };

    engine::Routine SetCredentials_Internal();
    engine::Routine TakeScreenshot_Internal(std::function<void()> onTaken);
    engine::Routine CreateTicket_Internal(Ticket ticket, bool attachDeviceLog, bool attachScreenshot);

    // The steps of a ticket. Once one has failed, the others do nothing.
    engine::Routine Upload(int taskId, std::string filename, std::string bytes);
    engine::Routine Post(Task task, DataType type, std::string xml);
    engine::Routine FindSubmitted(Ticket ticket);
    void Begin(Task& task) const;
    void End(Task& task) const;

    // Both leave their answer in `reply`, or the reason why there is none in `failure`.
    engine::Routine GetData(DataType type, std::string query = {});
    engine::Routine SetData(DataType type, std::string bytes);
    engine::Routine Ask(engine::HttpRequest request);
    std::string GetAddress(DataType type) const;
    std::string EncodeCredentials() const;

    std::string activeUsername, activePassword;
    DeviceLog activeDebugLog;
    engine::Bitmap activeScreenshot;
    std::vector<Attachment> activeAttachments;
    int activeID = 0;  // of the submitted ticket

    engine::RunningRoutine work;
    std::string reply, failure;
};

}  // namespace casino::BugTracker
