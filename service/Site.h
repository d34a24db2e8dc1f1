// Stands in for the operator's web site: every link of the app leads to a plain page that says which page it
// would be.
#pragma once

#include "Accounts.h"
#include "Router.h"

namespace service {

class Site {
public:
    static void AddRoutes(Router& router);
    // The page at the bare address, to which members send their friends.
    static Reply FrontPage();
    // Pages for developers only. Two of them end and renew the developer's own membership.
    static void AddDeveloperPages(Router& router, const Context& context, const Accounts& accounts);
};

}  // namespace service
