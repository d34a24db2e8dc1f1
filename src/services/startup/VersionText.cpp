#include "services/startup/VersionText.h"

#include "engine/Log.h"
#include "engine/ui/Label.h"
#include "foundation/App.h"
#include "foundation/LocalTime.h"

namespace casino {

REGISTER_COMPONENT(VersionText);
REGISTER_COMPONENT(CopyrightText);

namespace {

constexpr int buildNumber = 1455;

}  // namespace

std::string VersionText::Label() { return fmt::format("v{:.2f}_b{}", App::CurrentAppVersion(), buildNumber); }
std::string VersionText::Short() { return fmt::format("v{:.2f}b{}", App::CurrentAppVersion(), buildNumber); }

void VersionText::OnStart() {
    Need<engine::Label>().SetText(fmt::format("version {:.2f}    ", App::CurrentAppVersion()));
}

void CopyrightText::OnStart() {
    auto* label = Get<engine::Label>();
    if (!label) return engine::log::Warning("Copyright Text NULL");
    label->SetText(fmt::format("© {} Corvane", LocalTime::Text("%Y")));
}

}  // namespace casino
