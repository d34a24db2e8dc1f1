#include "services/links/SiteLink.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "services/links/OpenURLHandler.h"

namespace casino {

REGISTER_COMPONENT(SiteLink);

void SiteLink::Describe(engine::Fields& fields) {
    fields("page", page)("path", path)("namesPlayer", namesPlayer);
}

void SiteLink::OnEnable() {
    Listen(Need<engine::Button>().OnClick, [this] { Follow(); });
}

void SiteLink::Follow() const {
    const std::string url =
        path.empty() ? PublicConstants::GetUrl(page) : PublicConstants::BaseServerUrl() + path;
    OpenURLHandler::AttemptOpenURL(url, false, false, !namesPlayer);
}

}  // namespace casino
