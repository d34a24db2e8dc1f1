#include "services/startup/VersionText.h"

#include "engine/Log.h"
#include "engine/ui/Label.h"
#include "foundation/App.h"
#include "foundation/LocalTime.h"

namespace casino {

REGISTER_COMPONENT(VersionText);
REGISTER_COMPONENT(CopyrightText);

void VersionText::OnStart() {
    Need<engine::Label>().SetText(fmt::format("version {:.2f}    ", App::CurrentAppVersion()));
}

void CopyrightText::OnStart() {
    auto* label = Get<engine::Label>();
    if (!label) return engine::log::Warning("Copyright Text NULL");
    label->SetText(fmt::format("© {} {}", LocalTime::Text("%Y"), App::BuildOf().brand));
}

}  // namespace casino
