#include "webclient/network/APIEndpoints.h"

#include "foundation/App.h"
#include "foundation/Settings.h"

namespace casino {

const std::string& APIEndpoints::BaseServerUrl() { return casino::Settings::current.service; }

std::string APIEndpoints::AppType() { return fmt::format("lm_app={}", App::BuildOf().serviceName); }

std::string APIEndpoints::GetUrl(const Endpoint& endpoint, const engine::NamedTexts& parameters) {
    std::string address = fmt::format("{}{}{}?{}", BaseServerUrl(), APIPath, endpoint.path, AppType());
    if (endpoint.namesPlatform) address.append("&").append(PlatformSuffix);
    if (!parameters.empty()) address += "&" + engine::FormEncode(parameters);
    return address;
}

std::string APIEndpoints::SiteUrl(std::string_view path) {
    const std::string& site = BaseServerUrl();
    return site.substr(0, site.size() - site.ends_with('/')).append(path);
}

}  // namespace casino
