#include "engine/net/WebAddress.h"

#include <memory>

#include <curl/curl.h>

namespace engine {

WebAddress::WebAddress(const std::string& text) {
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> url(curl_url(), curl_url_cleanup);
    constexpr unsigned lenient = CURLU_NON_SUPPORT_SCHEME | CURLU_ALLOW_SPACE | CURLU_URLENCODE;
    if (curl_url_set(url.get(), CURLUPART_URL, text.c_str(), lenient) != CURLUE_OK) return;
    const auto part = [&](CURLUPart which, unsigned flags = 0) {
        char* found = nullptr;
        curl_url_get(url.get(), which, &found, flags);
        const std::string copy = found ? found : "";
        curl_free(found);
        return copy;
    };
    scheme = part(CURLUPART_SCHEME);
    host = part(CURLUPART_HOST);
    port = part(CURLUPART_PORT, CURLU_DEFAULT_PORT);
    path = part(CURLUPART_PATH);
    query = part(CURLUPART_QUERY);
    whole = part(CURLUPART_URL);
    for (const CURLUPart secret : {CURLUPART_USER, CURLUPART_PASSWORD, CURLUPART_QUERY, CURLUPART_FRAGMENT})
        curl_url_set(url.get(), secret, nullptr, 0);
    forLog = part(CURLUPART_URL);
}

bool WebAddress::Trusts(const WebAddress& other) const {
    const bool isUpgrade = scheme == "http" && port == "80" && other.scheme == "https" && other.port == "443";
    return curl_strequal(host.c_str(), other.host.c_str()) &&
           ((scheme == other.scheme && port == other.port) || isUpgrade);
}

}  // namespace engine
