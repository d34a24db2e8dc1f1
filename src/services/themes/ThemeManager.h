// Keeps the theme that is in force, and a copy of it on the device. The copy belongs to the device: whoever
// signs in there gets it, until their cloud profile names another.
#pragma once

#include "engine/core/Component.h"
#include "services/themes/Theme.h"

namespace casino {

class ThemeManager : public engine::Component {
public:
    // The player has applied a theme in the picker.
    static inline engine::Event<const Theme&> OnThemeApplied;
    // Another theme is in force, for whatever reason.
    static inline engine::Event<const Theme&> OnThemeChanged;

    static const Theme& ActiveTheme();
    static void ApplyTheme(const Theme& theme);
    static void OnFirebaseProfileDownloaded(const Theme& theme) { SetActiveTheme(theme); }

protected:
    void OnEnable() override;

private:
    static void SetActiveTheme(const Theme& theme);
    static void UpdateThemedObjects(const Theme& theme);
    static Theme LoadLocalTheme();
    static void SaveLocalTheme(const Theme& theme);

    void OnUserLoggedIn();
    void OnUserLoggedOut();

    bool userLoggedInCalled = false;
};

}  // namespace casino
