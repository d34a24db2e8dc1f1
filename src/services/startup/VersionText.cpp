#include "services/startup/VersionText.h"

#include <ctime>

#include "engine/Log.h"
#include "engine/ui/Label.h"
#include "foundation/App.h"

namespace casino {

REGISTER_COMPONENT(VersionText);
REGISTER_COMPONENT(CopyrightText);

void VersionText::OnStart() {
    Need<engine::Label>().SetText(fmt::format("version {:.2f}    ", App::CurrentAppVersion()));
}

void CopyrightText::OnStart() {
    auto* label = Get<engine::Label>();
    if (!label) return engine::log::Warning("Copyright Text NULL");
    const std::time_t now = std::time(nullptr);
    std::tm today{};
    localtime_r(&now, &today);
    label->SetText(fmt::format("© {} {}", 1900 + today.tm_year, App::BuildOf().brand));
}

}  // namespace casino
