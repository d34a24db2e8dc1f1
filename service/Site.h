// Stands in for the operator's web site: every link of the app leads to a plain page that says which page it
// would be.
#pragma once

#include "Router.h"

namespace service {

class Site {
public:
    static void AddRoutes(Router& router);
};

}  // namespace service
