// Stands in for the developers' bug tracker. A ticket becomes a folder of the data folder, tickets/<id>, with
// ticket.json and, in attachments/, the files that were linked to it.
#pragma once

#include "Context.h"
#include "Router.h"

namespace service {

class BugTracker {
public:
    explicit BugTracker(const Context& context)
        : settings(context.settings.bugTracker), folder(context.data / "tickets") {}

    void AddRoutes(Router& router);

private:
    Reply Answer(const Request& request) const;
    bool IsTester(const Request& request) const;
    std::filesystem::path FolderOf(int ticket) const { return folder / std::to_string(ticket); }
    int LastTicket() const;

    Reply List(int limit) const;
    Reply File(const std::string& xml) const;
    Reply Upload(const std::string& bytes) const;
    Reply Link(int ticket, const std::string& xml) const;

    const Settings::Tracker& settings;
    const std::filesystem::path folder;
};

}  // namespace service
