// An address taken apart, to see where a request would go before it goes there.
#pragma once

#include <string>

namespace engine {

class WebAddress {
public:
    explicit WebAddress(const std::string& text);

    // Whether it is well formed, and http or https.
    bool IsValid() const { return scheme == "http" || scheme == "https"; }

    bool IsThisMachine() const { return host == "localhost" || host == "127.0.0.1" || host == "[::1]"; }

    const std::string& Scheme() const { return scheme; }
    const std::string& Host() const { return host; }
    // Empty when the address names none and the scheme is not the web's.
    const std::string& Port() const { return port; }
    const std::string& Path() const { return path; }
    const std::string& Query() const { return query; }

    // The address to send to: spaces are encoded.
    const std::string& Whole() const { return whole; }

    // Without user, password and query, which may hold secrets.
    const std::string& ForLog() const { return forLog; }

    // Whether something meant for this address may be sent to the other: the same server, no less private.
    bool Trusts(const WebAddress& other) const;

private:
    std::string scheme, host, port, path, query, whole;
    std::string forLog = "a malformed address";
};

}  // namespace engine
