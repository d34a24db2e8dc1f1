#include "lobby/partner/OrmundCustomURLListener.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/devices/DeviceLife.h"
#include "engine/store/Preferences.h"

namespace casino {

REGISTER_COMPONENT(OrmundCustomURLListener);

void OrmundCustomURLListener::OnEnable() { Listen(engine::DeviceLife::OnResume, CheckForURLSchemeData); }

void OrmundCustomURLListener::CheckForURLSchemeData() {
    constexpr const char* key = "url";
    if (!engine::ThePreferences().Has(key)) return;
    const std::string link = engine::ThePreferences().GetText(key);
    if (link.find("loadGame") == link.npos) engine::log::Info("LOADGAME NOT FOUND: {}", link);
    engine::ThePreferences().Delete(key);
}

}  // namespace casino
