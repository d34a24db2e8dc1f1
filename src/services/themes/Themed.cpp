#include "services/themes/Themed.h"

#include "engine/ui/Picture.h"
#include "services/themes/ThemeManager.h"

namespace casino {

REGISTER_COMPONENT(Themed);

void Themed::OnEnable() {
    const auto tint = [this](const Theme& theme) { Need<engine::Picture>().style.tint = theme.GetColor(); };
    tint(ThemeManager::ActiveTheme());
    Listen(ThemeManager::OnThemeChanged, tint);
}

}  // namespace casino
