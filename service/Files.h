// Hands out the site's pictures, those that players have sent, and the content bundles.
#pragma once

#include <map>

#include "Context.h"
#include "Router.h"

namespace service {

class Files {
public:
    Files(const Context& context, std::filesystem::path bundles)
        : context(context), bundles(std::move(bundles)) {}

    void AddRoutes(Router& router);

private:
    Reply Picture(const std::filesystem::path& path);
    Reply Bundle(const std::filesystem::path& path) const;

    const Context& context;
    std::filesystem::path bundles;
    std::map<std::filesystem::path, std::string> rasterised;  // PNG files by their drawings
};

}  // namespace service
