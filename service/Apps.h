// The builds of the app, as they name themselves in every request, and where the site has the pages of each.
#pragma once

#include <map>
#include <string>

namespace service {

inline const std::map<std::string, std::string> apps{{"kenomobile", "kenomobileapp/"},
                                                     {"keno", "kenoapp/"},
                                                     {"lmmobile", "lmmobileapp/"},
                                                     {"lm", "lmapp/"},
                                                     {"ormund", "lmapp/"}};

}  // namespace service
