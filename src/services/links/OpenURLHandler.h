// Every link that leaves the app is opened here. The player is asked first, and the operator's own site is
// told who the player is.
#pragma once

#include <string>

#include "engine/core/Event.h"

namespace casino {

class OpenURLHandler {
public:
    enum class SocialType : uint8_t { Facebook, Twitter, None };

    static inline engine::Event<SocialType> OnSocialURLOpened;

    static void AttemptOpenURL(const std::string& url, bool pauseGame, bool externalUrl, bool noSuffix);
    // Opens the product's page on that network.
    static void AttemptOpenSocialURL(SocialType type, bool pauseGame);

private:
    static std::string UserSuffix();
    static void Open(const std::string& url);
};

}  // namespace casino
