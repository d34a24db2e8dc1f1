#include "lobby/partner/OrmundMotherLogoutConfirmation.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/messages/Messenger.h"
#include "lobby/partner/OrmundMother.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

namespace casino {

REGISTER_COMPONENT(OrmundMotherLogoutConfirmation);

void OrmundMotherLogoutConfirmation::Describe(engine::Fields& fields) {
    fields("confirmBtn", confirmBtn)("cancelBtn", cancelBtn)("statusText", statusText);
}

void OrmundMotherLogoutConfirmation::OnEnable() {
    Listen(confirmBtn->OnClick, [] { UserAPI::LogOut(); });
    Listen(cancelBtn->OnClick, [] { OrmundMother::instance->LogoutCancelled(); });
    Listen(Messenger::On<MessengerMessageType::InternetAccessible>(), [this](bool) { ShowWarning(); });
    ShowWarning();
}

void OrmundMotherLogoutConfirmation::ShowWarning() {
    statusText->SetText(
        Connection::IsOffline() ? "You currently have no internet and will be unable to log back in." : "");
}

}  // namespace casino
