// The answer to one HTTP request.
#pragma once

#include <filesystem>
#include <string>

#include <nlohmann/json.hpp>

namespace service {

struct Reply {
    int status = 200;
    std::string type = "application/json";
    std::string body;
    // When set, this file is the body.
    std::filesystem::path file;

    static Reply Text(int status, std::string text) {
        return {status, "text/plain; charset=utf-8", std::move(text)};
    }
    static Reply Json(const nlohmann::json& value) {
        return {.body = value.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace)};
    }
};

}  // namespace service
