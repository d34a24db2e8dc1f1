// Shares links with the player's friends, and says how that went.
#pragma once

#include <functional>
#include <string>

#include "services/links/OpenURLHandler.h"

namespace casino {

class SocialManager {
public:
    enum class ResultType : uint8_t { Completed, Failed, Cancelled };

    static inline engine::Event<OpenURLHandler::SocialType> OnShareComplete;

    // Shares `imageURL`, or `shareURL` if that is empty, or the app's own page in the store if both are.
    static void ShareFacebook(const std::string& shareURL, const std::string& imageURL,
                              const std::function<void(ResultType)>& onResult);
};

}  // namespace casino
