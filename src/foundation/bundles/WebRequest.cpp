#include "foundation/bundles/WebRequest.h"

#include "engine/Engine.h"

namespace casino {

WebRequest::WebRequest(engine::HttpRequest request) {
    request.isRepeatable = true;
    id = engine::TheHttp().Send(std::move(request),
                                [this](const engine::HttpReply& received) { reply = received; });
}

WebRequest::~WebRequest() {
    if (!IsDone()) engine::TheHttp().Cancel(id);
}

}  // namespace casino
