// Hands out the site's pictures, those that players have sent, and the content bundles.
#pragma once

#include <filesystem>

#include "Context.h"
#include "Router.h"

namespace service {

class Files {
public:
    // `rasterised` is the folder in which pictures made from drawings are kept.
    Files(const Context& context, std::filesystem::path bundles, std::filesystem::path rasterised)
        : context(context), bundles(std::move(bundles)), rasterised(std::move(rasterised)) {}

    void AddRoutes(Router& router);

private:
    Reply Picture(const std::filesystem::path& path) const;
    Reply Bundle(const std::filesystem::path& path) const;

    const Context& context;
    std::filesystem::path bundles, rasterised;
};

}  // namespace service
