#include "services/links/OpenURLHandler.h"

#include "engine/EnumName.h"
#include "engine/Log.h"
#include "engine/devices/DeviceBrowser.h"
#include "engine/net/WebAddress.h"
#include "foundation/App.h"
#include "foundation/Settings.h"
#include "foundation/ports/Alerts.h"
#include "webclient/APIInterface.h"
#include "webclient/PublicConstants.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

namespace casino {

namespace {

constexpr const char* opening = "Opening the page...";

// The partner build has no dialog for this.
void Confirm(const std::string& destination, bool pauseGame, const std::function<void()>& open) {
    if (App::IsOrmund() || !Alerts::instance) return open();
    Alerts::instance->Ask("You are about to be redirected to " + destination + ".", {.pauseGame = pauseGame},
                          open, [] { engine::log::Info("User cancelled website redirect"); });
}

bool IsOwnSite(const std::string& url) {
    return engine::WebAddress(PublicConstants::BaseServerUrl()).Trusts(engine::WebAddress(url));
}

}  // namespace

void OpenURLHandler::AttemptOpenURL(const std::string& url, bool pauseGame, bool externalUrl, bool noSuffix) {
    Confirm(externalUrl || !IsOwnSite(url) ? "an external web site" : "the Lumora web site", pauseGame,
            [url, noSuffix] {
                // Who the player is concerns nobody but the operator.
                if (noSuffix || !IsOwnSite(url)) return Open(url);
                const size_t end = std::min(url.find('#'), url.size());
                Open(url.substr(0, end) + (url.find('?') < end ? '&' : '?') + UserSuffix() + url.substr(end));
            });
}

void OpenURLHandler::AttemptOpenSocialURL(SocialType type, bool pauseGame) {
    Confirm(std::string(engine::EnumName(type)), pauseGame, [type] {
        Open(type == SocialType::Twitter ? Settings::current.twitterPage : Settings::current.facebookPage);
        OnSocialURLOpened.Raise(type);
    });
}

std::string OpenURLHandler::UserSuffix() {
    if (App::IsLM() && APIInterface::IsUserLoggedIn()) {
        const LoginResponse& login = UserAPI::GetLoginResponse();
        return fmt::format("lmid={}&token={}", login.lmid, login.token);
    }
    return "lmid=0&vkey=" + UserAPI::GetVkey();
}

void OpenURLHandler::Open(const std::string& url) {
    // The check can take seconds, in which a second press would open a second page.
    if (Connection::MayBeBack() && Alerts::instance) Alerts::instance->ShowWait(opening);
    Connection::LookAgain([url] {
        if (Alerts::instance) Alerts::instance->Withdraw(opening);
        if (Connection::IsOffline())
            APIInterface::ShowUserAlert("Could not connect to internet");
        else if (!engine::DeviceBrowser::Open(url) && engine::WebAddress(url).IsValid())
            APIInterface::ShowUserAlert("This device has no web browser that can show the page.");
    });
}

}  // namespace casino
