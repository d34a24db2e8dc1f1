// Opens game sessions, books every posted round exactly once, and keeps balances and daily scores. Outcomes
// are decided on the players' devices; here it is only checked that a post is genuine and possible.
#pragma once

#include "Accounts.h"

namespace service {

class Rounds {
public:
    Rounds(const Context& context, const Accounts& accounts)
        : context(context), database(context.database), accounts(accounts) {}

    void AddRoutes(Router& router);

private:
    json OpenSession(const Form& form);
    json Post(const Form& form);
    int64_t DailyScore(const std::string& day, int64_t game, int64_t account) const;

    const Context& context;
    Database& database;
    const Accounts& accounts;
};

}  // namespace service
