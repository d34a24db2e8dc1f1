#include "services/club/ReferralInterface.h"

#include "engine/core/Fields.h"
#include "engine/ui/Clipboard.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"
#include "webclient/network/APIEndpoints.h"

namespace casino {

REGISTER_COMPONENT(ReferralInterface);

void ReferralInterface::Describe(engine::Fields& fields) {
    SharingDialog::Describe(fields);
    fields("copyIDButton", copyIDButton)("copyURLButton", copyURLButton);
    fields("codeText", codeText)("linkText", linkText)("copiedMark", copiedMark);
}

void ReferralInterface::OnEnable() {
    instance = this;
    SharingDialog::OnEnable();
    Listen(copyIDButton->OnClick, [this] { Copy(*codeText); });
    Listen(copyURLButton->OnClick, [this] { Copy(*linkText); });
    Listen(UserAPI::onLogout, [this] { Close(); });
}

void ReferralInterface::Show() {
    const std::string referID = std::to_string(APIInterface::GetUser().lmid);
    sharedLink = APIEndpoints::BaseServerUrl() + "?u=" + referID;
    codeText->SetText(referID);
    linkText->SetText(sharedLink);
    copiedMark->alpha = 0;
    Open();
}

void ReferralInterface::Copy(const engine::Label& label) {
    engine::SetClipboardText(label.Text());
    copiedMark->alpha = 1;
    engine::FadeTo(*copiedMark, 0, 0.4f).Delay(1.5f);
}

}  // namespace casino
