#include "services/tickets/TicketRecords.h"

#include <sstream>

#include <pugixml.hpp>

#include "engine/Letters.h"

namespace casino::BugTracker {

namespace {

std::string TextOf(const pugi::xml_document& document) {
    std::ostringstream text;
    document.save(text, "",
                  pugi::format_raw | pugi::format_no_declaration | pugi::format_no_empty_element_tags);
    return text.str();
}

}  // namespace

void Ticket::Describe(RecordFields& fields) {
    fields("assignee_id", assignee_id)("description", description)("id", id);
    fields("milestone_id", milestone_id)("priority", priority)("summary", summary);
}

bool Ticket::IsMatch(const Ticket& other) const {
    return assignee_id == other.assignee_id && description == other.description &&
           milestone_id == other.milestone_id && priority == other.priority && summary == other.summary;
}

std::string Ticket::ToXml() const {
    pugi::xml_document document;
    pugi::xml_node ticket = document.append_child("ticket");
    ticket.append_child("assignee-id").text() = assignee_id;
    ticket.append_child("description").text() = description.c_str();
    ticket.append_child("milestone-id").text() = milestone_id;
    ticket.append_child("priority").text() = priority.c_str();
    ticket.append_child("summary").text() = summary.c_str();
    return TextOf(document);
}

std::string Assignee::ShortName() const {
    if (last_name.empty()) return first_name + " ";
    return first_name + " " + last_name.substr(0, engine::EndOfLetter(last_name, 0)) + ".";
}

std::string Attachment::KeyIn(const std::string& reply) {
    pugi::xml_document document;
    if (!document.load_buffer(reply.data(), reply.size())) return {};
    return document.find_node([](pugi::xml_node node) { return node.name() == std::string_view("key"); })
        .child_value();
}

std::string Attachment::ToXml() const {
    pugi::xml_document document;
    pugi::xml_node attachment = document.append_child("attachment");
    attachment.append_child("filename").text() = filename.c_str();
    attachment.append_child("content-type").text() = "application/octet-stream";
    attachment.append_child("upload").append_child("key").text() = key.c_str();
    return TextOf(document);
}

}  // namespace casino::BugTracker
