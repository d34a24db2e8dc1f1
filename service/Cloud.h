// Stands in for the operator's cloud: the store of profiles and themes, the remote configuration, and the
// sink for analytics events.
#pragma once

#include "Context.h"
#include "Router.h"

namespace service {

class Cloud {
public:
    explicit Cloud(const Context& context);

    void AddRoutes(Router& router);

private:
    Reply AnswerStore(const Request& request) const;
    std::filesystem::path ConfigurationFile() const;
    Reply Configuration() const;
    Reply TakeEvents(const Request& request) const;

    const Context& context;
};

}  // namespace service
