// Sends every request to whoever answers it. Each subject of the service registers its own addresses:
//
//     router.Api("GET", "session/", *this, &Rounds::OpenSession);       // form in, JSON out
//     router.Route("PUT", "/store/", [](const Request& request) { ... });   // anything else
//
// One request is answered at a time, so handlers need no locks.
#pragma once

#include <functional>
#include <vector>

#include "Reply.h"
#include "Request.h"

namespace service {

class Router {
public:
    using Handler = std::function<Reply(const Request&)>;
    using ApiHandler = std::function<nlohmann::json(const Form&)>;
    // Whether the app has to name its platform to an endpoint.
    enum class Platform { Optional, Required };

    Router();

    // Registers the handler of all addresses that begin with `beginning`. The longest beginning wins.
    void Route(std::string method, std::string beginning, Handler handler);

    // Registers the handler of one endpoint of the operator's API.
    void Api(std::string method, const std::string& path, ApiHandler handler,
             Platform platform = Platform::Optional);
    template <class Subject>
    void Api(std::string method, const std::string& path, Subject& subject,
             nlohmann::json (Subject::*answer)(const Form&), Platform platform = Platform::Optional) {
        Api(std::move(method), path, std::bind_front(answer, &subject), platform);
    }

    Reply Answer(const Request& request) const;

private:
    struct Entry {
        std::string method, beginning;
        Handler handler;
    };

    std::vector<Entry> entries;
};

}  // namespace service
