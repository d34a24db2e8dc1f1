#include "lobby/SocialMotherInterface.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "services/links/OpenURLHandler.h"

namespace casino {

REGISTER_COMPONENT(SocialMotherInterface);

void SocialMotherInterface::Describe(engine::Fields& fields) {
    fields("facebookButton", facebookButton)("twitterButton", twitterButton);
}

void SocialMotherInterface::OnEnable() {
    using enum OpenURLHandler::SocialType;
    if (facebookButton)
        Listen(facebookButton->OnClick, [] { OpenURLHandler::AttemptOpenSocialURL(Facebook, false); });
    if (twitterButton)
        Listen(twitterButton->OnClick, [] { OpenURLHandler::AttemptOpenSocialURL(Twitter, false); });
}

}  // namespace casino
