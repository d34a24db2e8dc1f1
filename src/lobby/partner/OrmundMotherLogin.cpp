#include "lobby/partner/OrmundMotherLogin.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/store/Preferences.h"

namespace casino {

REGISTER_COMPONENT(OrmundMotherLogin);

void OrmundMotherLogin::Describe(engine::Fields& fields) { fields("username", username); }

void OrmundMotherLogin::OnEnable() {
    static constexpr const char* PersistedUsername = "ormund_persisted_username";
    username->SetText(engine::ThePreferences().GetText(PersistedUsername));
    Listen(username->OnChange,
           [](const std::string& name) { engine::ThePreferences().SetText(PersistedUsername, name); });
}

}  // namespace casino
