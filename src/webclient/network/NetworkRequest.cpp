#include "webclient/network/NetworkRequest.h"

#include <nlohmann/json.hpp>

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/draw/ForeignPicture.h"
#include "engine/net/WebAddress.h"
#include "foundation/Settings.h"

namespace casino {

namespace {

constexpr const char* failure = "FAIL";
constexpr size_t largestPicture = 4 << 20;
constexpr size_t longestText = 10'000;

// Everything that leaves the app may carry the player's credentials, or show what they do.
bool MaySend(const std::string& address) {
    if (Settings::IsPrivate(address)) return true;
    engine::log::Warning("A request was not sent: its address is not https");
    return false;
}

void SendForText(engine::HttpRequest request, NetworkRequest::TextHandler handler) {
    const std::string name = engine::WebAddress(request.address).ForLog();
    NetworkRequest::Send(std::move(request),
                         [=, handler = std::move(handler)](const engine::HttpReply& reply) {
                             if (reply.ok && !nlohmann::json::accept(reply.body))
                                 engine::log::Warning("The answer from {} cannot be read", name);
                             if (handler) handler(reply.ok ? reply.body : failure);
                         });
}

}  // namespace

void NetworkRequest::Build(engine::SceneObject& client) {
    if (!instance) client.Add<NetworkRequest>();
}

void NetworkRequest::Send(engine::HttpRequest request, engine::Http::Handler handler) {
    if (!instance || !MaySend(request.address)) {
        if (handler) handler({});
        return;
    }
    // A longer body has a picture in it.
    if (request.timeout == 0)
        request.timeout = request.body.bytes.size() > longestText ? textureTimeoutSeconds : timeoutSeconds;
    request.skipsQueue = true;
    engine::TheHttp().Send(std::move(request), std::move(handler));
}

void NetworkRequest::SendGetRequest(const std::string& address, TextHandler handler, double timeout,
                                    bool isRepeatable) {
    SendForText({.address = address,
                 .headers = {{"Content-Type", "application/json"}},
                 .timeout = timeout,
                 .isRepeatable = isRepeatable},
                std::move(handler));
}

// Firewalls refuse a form with a `sessionid` that does not say where it comes from, as a browser would.
void NetworkRequest::SendPostRequest(const std::string& address, const Form& form, TextHandler handler,
                                     bool isRepeatable) {
    SendForText({.method = engine::HttpMethod::Post,
                 .address = address,
                 .headers = {{"Referer", engine::WebAddress(Settings::current.service).ForLog()}},
                 .body = engine::FormBody(form.Fields()),
                 .isRepeatable = isRepeatable},
                std::move(handler));
}

// The service decodes this body as it would a form.
void NetworkRequest::SendPostRequest(const std::string& address, std::string_view json, TextHandler handler) {
    SendForText({.method = engine::HttpMethod::Post,
                 .address = address,
                 .body = engine::JsonBody(engine::UrlEncode(json))},
                std::move(handler));
}

void NetworkRequest::SendGetTextureRequest(const std::string& address, TextureHandler handler) {
    if (!instance || !MaySend(address)) {
        if (handler) handler({});
        return;
    }
    engine::TheHttp().Send({.address = address,
                            .timeout = textureTimeoutSeconds,
                            .largestReply = largestPicture,
                            .isRepeatable = true},
                           [handler = std::move(handler)](const engine::HttpReply& reply) {
                               if (!reply.ok) engine::log::Warning("REQUEST ERROR {}", reply.error);
                               if (!handler) return;
                               if (reply.ok)
                                   engine::DecodeBeside(reply.body, "A download", handler);
                               else
                                   handler({});
                           });
}

}  // namespace casino
