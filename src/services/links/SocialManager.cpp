#include "services/links/SocialManager.h"

#include "engine/devices/DeviceShare.h"
#include "foundation/ports/Alerts.h"
#include "webclient/PublicConstants.h"

namespace casino {

void SocialManager::ShareFacebook(const std::string& shareURL, const std::string& imageURL,
                                  const std::function<void(ResultType)>& onResult) {
    if (!engine::DeviceShare::share) return onResult(ResultType::Failed);
    const std::string link = !imageURL.empty()   ? imageURL
                             : !shareURL.empty() ? shareURL
                                                 : PublicConstants::StoreURL();
    engine::DeviceShare::share(link, [onResult](engine::DeviceShare::Outcome outcome) {
        using enum engine::DeviceShare::Outcome;
        if (outcome == Copied && Alerts::instance)
            Alerts::instance->ShowAlert("The link has been copied. Paste it wherever you want to share it.",
                                        false);
        const bool isShared = outcome != Failed;
        onResult(isShared ? ResultType::Completed : ResultType::Failed);
        if (isShared) OnShareComplete.Raise(OpenURLHandler::SocialType::Facebook);
    });
}

}  // namespace casino
