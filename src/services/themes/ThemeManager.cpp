#include "services/themes/ThemeManager.h"

#include "engine/Engine.h"
#include "engine/core/RunState.h"
#include "engine/store/Digest.h"
#include "engine/store/Preferences.h"
#include "services/cloud/FirebaseDatabase.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(ThemeManager);

namespace {

struct ThemeInForce : Theme {};

// The device's key signs a guest in, so it must not stand in the plain preferences.
std::string ThemeKey() { return "CorvaneTheme_" + engine::Sha256Hex(UserAPI::GetVkey()); }

}  // namespace

const Theme& ThemeManager::ActiveTheme() { return engine::RunState<ThemeInForce>(); }

void ThemeManager::OnEnable() {
    Listen(UserAPI::onLogin, &ThemeManager::OnUserLoggedIn);
    Listen(UserAPI::onLogout, &ThemeManager::OnUserLoggedOut);
    Listen(FirebaseDatabase::OnFirebaseProfileAvailable, [](const auto&, const std::optional<Theme>& theme) {
        if (theme) OnFirebaseProfileDownloaded(*theme);
    });
}

// A guest's record arrives through the same event, before the member's.
void ThemeManager::OnUserLoggedIn() {
    if (UserAPI::GetUserLoginType() == UserAccessLevel::Anon) return;
    if (!std::exchange(userLoggedInCalled, true)) UpdateThemedObjects(LoadLocalTheme());
}

void ThemeManager::OnUserLoggedOut() {
    userLoggedInCalled = false;
    UpdateThemedObjects({});
}

void ThemeManager::ApplyTheme(const Theme& theme) {
    SetActiveTheme(theme);
    FirebaseDatabase::SetTheme(theme);
    OnThemeApplied.Raise(theme);
}

void ThemeManager::SetActiveTheme(const Theme& theme) {
    UpdateThemedObjects(theme);
    SaveLocalTheme(theme);
}

void ThemeManager::UpdateThemedObjects(const Theme& theme) {
    engine::RunState<ThemeInForce>() = {theme};
    OnThemeChanged.Raise(theme);
}

Theme ThemeManager::LoadLocalTheme() {
    Theme theme;
    RecordText::Read(engine::ThePreferences().GetText(ThemeKey()), theme);
    return theme;
}

void ThemeManager::SaveLocalTheme(const Theme& theme) {
    engine::ThePreferences().SetText(ThemeKey(), RecordText::Write(theme));
    engine::ThePreferences().Save();
}

}  // namespace casino
