// Misbehaviour on demand, for tests: which requests are answered late, wrongly, in part or not at all.
#pragma once

#include <deque>
#include <optional>
#include <string>

#include <nlohmann/json_fwd.hpp>

namespace service {

struct Fault {
    // Which requests: an endpoint ("session/score/"), the beginning of an address ("/KestravaMobile/"), or
    // all when empty. Of these every Nth one, until `next` of them have been struck (-1: no end).
    std::string path;
    int every = 1;
    int next = -1;

    // What happens to the reply. A body given here is sent in place of the real one; a dropped reply ends in
    // its middle, together with the connection.
    int delay = 0;  // milliseconds
    int status = 200;
    std::optional<std::string> body;
    int bytesPerSecond = 0;  // 0: as fast as it goes
    bool stalls = false;     // its second half comes when the faults are cleared
    bool drop = false;
    bool hangsUp = false;  // the connection ends before the reply begins
    // Whether the request is carried out at all. If so, a posted round is booked, whatever reply the
    // player gets.
    bool carriedOut = true;
};

class Faults {
public:
    // Throws when the description has a value of the wrong kind.
    void Add(const nlohmann::json& description);
    void Clear();

    // What happens to this request; a fault without effect in most cases.
    Fault Strike(const std::string& address);
    // While this is true, the second half of stalled replies is held back.
    bool AreStalling() const;

private:
    struct Watched {
        Fault fault;
        int seen = 0;
    };
    std::deque<Watched> watched;
};

}  // namespace service
