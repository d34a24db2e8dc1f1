#include "webclient/FacebookLoginSystem.h"

#include "engine/core/Fields.h"
#include "engine/devices/FacebookStandIn.h"
#include "foundation/Settings.h"

namespace casino {

REGISTER_COMPONENT(FacebookLoginSystem);

void FacebookLoginSystem::Describe(engine::Fields& fields) { fields("client", client); }

bool FacebookLoginSystem::IsAvailable() { return instance && !Settings::current.socialToken.empty(); }

void FacebookLoginSystem::OnStart() {
    if (IsAvailable()) client->LogAppEvent("fb_mobile_activate_app");
}

bool FacebookLoginSystem::RenewSignIn(const std::string& id) {
    if (!IsAvailable() || instance->client->GetProfile()["id"] != id) return false;
    instance->RequestLoginDetails();
    return true;
}

void FacebookLoginSystem::LogInWithReadPermissions() {
    if (!IsAvailable()) return LoginWithFacebookComplete();
    onChoice.Raise();
    instance->client->LogIn([] { instance->AuthCallback(); });
}

void FacebookLoginSystem::AuthCallback() {
    if (client->IsLoggedIn())
        RequestLoginDetails();
    else
        LoginWithFacebookComplete();
}

void FacebookLoginSystem::RequestLoginDetails() {
    engine::FacebookStandIn::Profile profile = client->GetProfile();
    onProfile.Raise({profile["name"], profile["first_name"], profile["last_name"], profile["email"],
                     profile["id"], Settings::current.socialToken});
}

void FacebookLoginSystem::LogOut() {
    if (instance) instance->client->LogOut();
}

void FacebookLoginSystem::LogCompleteRegistrationEvent(const std::string& registrationType) {
    if (IsAvailable())
        instance->client->LogAppEvent("fb_mobile_complete_registration",
                                      "fb_registration_method=" + registrationType);
}

}  // namespace casino
