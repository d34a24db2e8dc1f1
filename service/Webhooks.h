// Stands in for the operator's team chat. What is posted to a hook becomes one line of JSON in the data
// folder, in hooks/<its name>.jsonl.
#pragma once

#include "Context.h"
#include "Router.h"

namespace service {

class Webhooks {
public:
    static constexpr const char* root = "/hooks/services/";

    explicit Webhooks(const Context& context) : context(context) {}

    void AddRoutes(Router& router);

private:
    Reply Post(const Request& request) const;

    const Context& context;
};

}  // namespace service
