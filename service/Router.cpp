#include "Router.h"

#include "Apps.h"

namespace service {

namespace {

const std::string apiRoot = "/lm_api/";

Reply NoSuchEndpoint(const Request&) { return Reply::Text(404, "No such endpoint."); }

}  // namespace

Router::Router() {
    for (const char* method : {"GET", "POST"}) Route(method, apiRoot, NoSuchEndpoint);
}

void Router::Route(std::string method, std::string beginning, Handler handler) {
    entries.push_back({std::move(method), std::move(beginning), std::move(handler)});
}

void Router::Api(std::string method, const std::string& path, ApiHandler handler, Platform platform) {
    const std::string address = apiRoot + path;
    Route(std::move(method), address, [=](const Request& request) {
        if (request.address != address) return NoSuchEndpoint(request);
        if (!apps.contains(request.form.Text("lm_app")) ||
            (platform == Platform::Required && request.form.Text("platform") != "android"))
            return Reply::Text(400, "The address names no app or no platform.");
        return Reply::Json(handler(request.form));
    });
}

Reply Router::Answer(const Request& request) const {
    const auto fit = [&](const Entry& entry) {
        return std::pair(entry.beginning.size(), entry.method == request.method);
    };
    const Entry* best = nullptr;
    for (const Entry& entry : entries)
        if (request.address.starts_with(entry.beginning) && (!best || fit(entry) > fit(*best))) best = &entry;
    if (!best) return Reply::Text(404, "No such address.");
    if (best->method != request.method)
        return Reply::Text(405, "This address takes no " + request.method + ".");
    return best->handler(request);
}

}  // namespace service
