// The builds of the app, as they name themselves in every request.
#pragma once

#include <set>
#include <string>

namespace service {

inline const std::set<std::string> apps{"kenomobile", "keno", "lmmobile", "lm", "ormund"};

}  // namespace service
