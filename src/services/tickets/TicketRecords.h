// The records of the bug tracker, which sends them as JSON and takes them as XML.
#pragma once

#include "webclient/records/Record.h"

namespace casino::BugTracker {

struct Ticket {
    int assignee_id = 0;
    std::string description;
    int id = 0;  // the tracker's
    int milestone_id = 0;
    std::string priority, summary;

    void Describe(RecordFields& fields);
    // Whether all but the id is the same.
    bool IsMatch(const Ticket& other) const;
    std::string ToXml() const;
};

struct Assignee {
    int id = 0;
    std::string first_name, last_name;

    void Describe(RecordFields& fields) {
        fields("id", id)("first_name", first_name)("last_name", last_name);
    }
    // "Devi M."
    std::string ShortName() const;
};

struct Milestone {
    int id = 0;
    std::string title;

    void Describe(RecordFields& fields) { fields("id", id)("title", title); }
};

// An uploaded file.
struct Attachment {
    std::string filename, key;

    // Empty when the reply to an upload names none.
    static std::string KeyIn(const std::string& reply);
    std::string ToXml() const;
};

template <class Record>
struct List {
    std::vector<Record> data;

    void Describe(RecordFields& fields) { fields("data", data); }
    // Empty when the text is not a list.
    static std::vector<Record> Read(const std::string& json,
                                    RecordText::Origin origin = RecordText::Origin::Net) {
        List list;
        RecordText::Read("{\"data\":" + json + "}", list, origin);
        return list.data;
    }
};

}  // namespace casino::BugTracker
