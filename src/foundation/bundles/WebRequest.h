// A web request that a routine waits for:
//
//     const WebRequest request({.address = address});
//     co_await request;
//     if (request.Reply().ok) ...
//
// It is cancelled when it is destroyed, so a routine that ends early leaves nothing behind. Every request is
// marked `isRepeatable`, so this is only for those that may arrive twice.
#pragma once

#include <optional>

#include "engine/core/Routine.h"
#include "engine/net/Http.h"

namespace casino {

class WebRequest {
public:
    explicit WebRequest(engine::HttpRequest request);
    ~WebRequest();
    WebRequest(const WebRequest&) = delete;
    WebRequest& operator=(const WebRequest&) = delete;

    bool IsDone() const { return reply.has_value(); }
    // Only once it is done, successfully or not.
    const engine::HttpReply& Reply() const { return reply.value(); }

    engine::Until operator co_await() const {
        return engine::Until([this] { return IsDone(); });
    }

private:
    std::optional<engine::HttpReply> reply;
    engine::Http::Id id;
};

}  // namespace casino
