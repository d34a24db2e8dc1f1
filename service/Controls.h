// The controls for tests: faults on demand, and a look into the accounts and the book of rounds.
#pragma once

#include "Context.h"
#include "Faults.h"
#include "Router.h"

namespace service {

class Controls {
public:
    Controls(const Context& context, Faults& faults) : database(context.database), faults(faults) {}

    void AddRoutes(Router& router);

private:
    Reply ChangeAccount(const json& account, const json& changes);

    Database& database;
    Faults& faults;
};

}  // namespace service
