// One HTTP request, read to its end.
#pragma once

#include <map>
#include <string>

#include "Form.h"

namespace service {

struct Request {
    std::string method;
    std::string address;  // without the query
    Form form;
    std::string body;
    std::map<std::string, std::string> headers;  // by names in lower case
};

}  // namespace service
