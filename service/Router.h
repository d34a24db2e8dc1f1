// Sends every request to the answering that answers it: the operator's API, the site's pictures, the content
// bundles and, when allowed, the controls for tests.
#pragma once

#include <functional>

#include "Accounts.h"
#include "Faults.h"
#include "Lobby.h"
#include "Rounds.h"

namespace service {

struct Request {
    std::string method, address;
    Form form;
    std::string body;
};

struct Reply {
    int status = 200;
    std::string type = "application/json";
    std::string body;
    // When set, this file is the body.
    std::filesystem::path file;
};

class Router {
public:
    // Without faults there are no controls either.
    Router(const Context& context, std::filesystem::path bundles, Faults* faults);

    Reply Answer(const Request& request);

private:
    struct Endpoint {
        std::string path, method;
        // The app names its platform to these endpoints.
        bool needsPlatform;
        std::function<json(const Form&)> answer;
    };

    Reply AnswerApi(const Request& request);
    Reply AnswerControl(const Request& request);
    Reply AnswerFile(const std::string& address) const;

    const Context& context;
    std::filesystem::path bundles;
    Faults* faults;
    Accounts accounts;
    Rounds rounds;
    Lobby lobby;
    std::vector<Endpoint> endpoints;
    // One request at a time reads and changes the books.
    std::mutex books;
};

}  // namespace service
