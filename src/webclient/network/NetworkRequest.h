// The one place where the app speaks to the operator's web service. Every request is made in the same way:
//
//     const std::string address = APIEndpoints::GetUrl(APIEndpoints::GameInfo, {{"gameid", "113"}});
//     NetworkRequest::Get<GameInfoResponse>(address, [](const GameInfoResponse& reply) { ... });
//     NetworkRequest::Post<LoginResponse>(APIEndpoints::GetUrl(APIEndpoints::Login), request, handler);
//
// The handler is always called, once, on the main thread. When the service cannot be reached, takes too long,
// or answers with an error or with nonsense, it gets a blank reply marked `requestFailed`.
#pragma once

#include <functional>
#include <string>

#include "engine/core/Component.h"
#include "engine/draw/Pictures.h"
#include "engine/net/Http.h"
#include "webclient/records/Record.h"

namespace casino {

// What another service keeps at an address.
template <class Record>
struct Fetched {
    std::optional<Record> record;
    bool requestFailed = false;

    // The service itself has said that there is no record.
    bool IsMissing() const { return !record && !requestFailed; }
};

class NetworkRequest : public engine::Component {
public:
    using TextHandler = std::function<void(const std::string& body)>;
    using TextureHandler = std::function<void(const engine::PictureRef&)>;

    static inline engine::Ref<NetworkRequest> instance;
    // Seconds. The longer one is for what carries a picture, up or down.
    static constexpr double timeoutSeconds = 5;
    static constexpr double textureTimeoutSeconds = 20;

    // Adds the transport to the client's object.
    static void Build(engine::SceneObject& client);

    template <class Reply>
    static void Get(const std::string& address, std::function<void(const Reply&)> handler,
                    bool isRepeatable = false) {
        SendGetRequest(address, Answering<Reply>(std::move(handler)), timeoutSeconds, isRepeatable);
    }
    template <class Reply, APIRequest Request>
    static void Post(const std::string& address, const Request& request,
                     std::function<void(const Reply&)> handler, bool isRepeatable = false) {
        Form form;
        request.ToForm(form);
        SendPostRequest(address, form, Answering<Reply>(std::move(handler)), isRepeatable);
    }

    // A record that describes its fields and has no form is sent as JSON.
    template <class Reply, class Request>
    static void Post(const std::string& address, const Request& request,
                     std::function<void(const Reply&)> handler) requires(!APIRequest<Request>) {
        SendPostRequest(address, RecordText::Write(request), Answering<Reply>(std::move(handler)));
    }

    // For the operator's other services, which keep plain records and answer "null" where they have none.
    template <class Record>
    static void Fetch(const std::string& address, std::function<void(const Fetched<Record>&)> handler) {
        Send({.address = address}, [handler = std::move(handler)](const engine::HttpReply& reply) {
            if (Record record; reply.ok && RecordText::Read(reply.body, record, RecordText::Origin::Net))
                handler({record});
            else
                handler({.requestFailed = !reply.ok || reply.body != "null"});
        });
    }
    template <class Record>
    static void Put(const std::string& address, const Record& record,
                    std::function<void(bool isStored)> handler) {
        Send({.method = engine::HttpMethod::Put,
              .address = address,
              .body = engine::JsonBody(RecordText::Write(record))},
             [handler = std::move(handler)](const engine::HttpReply& reply) { handler(reply.ok); });
    }
    // Any request, with the usual time-out unless it has its own. One that cannot be sent fails at once.
    static void Send(engine::HttpRequest request, engine::Http::Handler handler = {});

    // The handlers get the reply's body, or "FAIL".
    static void SendGetRequest(const std::string& address, TextHandler handler,
                               double timeout = timeoutSeconds, bool isRepeatable = false);
    static void SendPostRequest(const std::string& address, const Form& form, TextHandler handler,
                                bool isRepeatable = false);
    static void SendPostRequest(const std::string& address, std::string_view json, TextHandler handler);
    // The handler gets an empty picture when there is none.
    static void SendGetTextureRequest(const std::string& address, TextureHandler handler);

protected:
    void OnWake() override { instance = this; }

private:
    template <class Reply>
    static TextHandler Answering(std::function<void(const Reply&)> handler) {
        return [handler = std::move(handler)](const std::string& body) {
            if (handler) handler(APIResponse::Build<Reply>(body));
        };
    }
};

}  // namespace casino
