#include "BugTracker.h"

#include <fstream>
#include <regex>

#include <fmt/format.h>
#include <pugixml.hpp>

#include "Secrets.h"

namespace service {

namespace {

const std::string trackerRoot = "/tracker/api/v1/";

Reply Created(std::string xml) { return {201, "application/xml", std::move(xml)}; }

// Neither a path nor a hidden file.
bool IsPlainName(const std::string& name) {
    static const std::regex plain(R"(\w[\w.-]*)");
    return name.size() <= 100 && std::regex_match(name, plain);
}

}  // namespace

void BugTracker::AddRoutes(Router& router) {
    for (const char* method : {"GET", "POST"})
        router.Route(method, trackerRoot, [this](const Request& request) { return Answer(request); });
}

bool BugTracker::IsTester(const Request& request) const {
    const auto header = request.headers.find("authorization");
    return header != request.headers.end() && std::ranges::any_of(settings.testers, [&](const auto& tester) {
               return !tester.second.empty() &&
                      IsSecret(header->second, "Basic " + Base64(tester.first + ":" + tester.second));
           });
}

Reply BugTracker::Answer(const Request& request) const {
    if (!IsTester(request)) return Reply::Text(401, "The name or the password is wrong.");
    const std::string asked = request.method + " " + request.address.substr(trackerRoot.size());
    const std::string project = fmt::format(" projects/{}/", settings.project);

    if (asked == "GET account.json") return Reply::Json({{"title", "The local bug tracker"}});
    if (asked == "GET" + project + "people.json") return Reply::Json(settings.people);
    if (asked == "GET" + project + "milestones.json") return Reply::Json(settings.milestones);
    if (asked == "GET" + project + "tickets.json")
        return List(static_cast<int>(request.form.Number("limit")));
    if (asked == "POST" + project + "tickets") return File(request.body);
    if (asked == fmt::format("POST{}messages/{}/attachments/upload", project, settings.message))
        return Upload(request.body);
    const std::regex link("POST" + project + R"(tickets/(\d{1,9})/attachments\.xml)");
    if (std::smatch parts; std::regex_match(asked, parts, link))
        return Link(std::stoi(parts[1]), request.body);
    return Reply::Text(404, "The tracker has no such address.");
}

// The highest number in use: a count would give a number twice after a ticket has been deleted.
int BugTracker::LastTicket() const {
    int last = 0;
    if (!exists(folder)) return last;
    for (const auto& ticket : std::filesystem::directory_iterator(folder))
        last = std::max(last, std::atoi(ticket.path().filename().c_str()));
    return last;
}

// The newest first.
Reply BugTracker::List(int limit) const {
    json tickets = json::array();
    for (int id = LastTicket(); id > 0 && (limit <= 0 || std::ssize(tickets) < limit); --id) {
        const json ticket = json::parse(std::ifstream(FolderOf(id) / "ticket.json"), nullptr, false);
        if (ticket.is_object()) tickets.push_back(ticket);
    }
    return Reply::Json(tickets);
}

Reply BugTracker::File(const std::string& xml) const {
    pugi::xml_document document;
    const bool isXml =
        document.load_buffer(xml.data(), xml.size(), pugi::parse_default | pugi::parse_ws_pcdata);
    const pugi::xml_node given = document.child("ticket");
    if (!isXml || !*given.child_value("summary")) return Reply::Text(400, "A ticket needs a summary.");

    const int id = LastTicket() + 1;
    const json ticket{{"id", id},
                      {"assignee_id", given.child("assignee-id").text().as_int()},
                      {"milestone_id", given.child("milestone-id").text().as_int()},
                      {"priority", given.child_value("priority")},
                      {"summary", given.child_value("summary")},
                      {"description", given.child_value("description")}};
    WriteFile(FolderOf(id) / "ticket.json", ticket.dump(4, ' ', false, json::error_handler_t::replace));
    return Created("");
}

Reply BugTracker::Upload(const std::string& bytes) const {
    const std::string key = RandomKey();
    WriteFile(folder / "uploads" / key, bytes);
    return Created("<upload><key>" + key + "</key></upload>");
}

Reply BugTracker::Link(int ticket, const std::string& xml) const {
    if (!exists(FolderOf(ticket))) return Reply::Text(404, "There is no such ticket.");
    pugi::xml_document document;
    const bool isXml = document.load_buffer(xml.data(), xml.size());
    const pugi::xml_node given = document.child("attachment");
    const std::string name = given.child_value("filename"), key = given.child("upload").child_value("key");
    if (!isXml || !IsPlainName(name) || !IsPlainName(key) || !exists(folder / "uploads" / key))
        return Reply::Text(400, "That names no file, or no upload.");

    create_directories(FolderOf(ticket) / "attachments");
    rename(folder / "uploads" / key, FolderOf(ticket) / "attachments" / name);
    return Created("");
}

}  // namespace service
