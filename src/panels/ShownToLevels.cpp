#include "panels/ShownToLevels.h"

#include "engine/core/Fields.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(ShownToLevels);

void ShownToLevels::Describe(engine::Fields& fields) {
    fields("gold", For(UserAccessLevel::Gold))("silver", For(UserAccessLevel::Silver));
    fields("basic", For(UserAccessLevel::Basic))("anon", For(UserAccessLevel::Anon));
}

void ShownToLevels::OnEnable() {
    Listen(UserAPI::onLogin, &ShownToLevels::UpdateUI);
    Listen(UserAPI::onLogout, &ShownToLevels::UpdateUI);
    UpdateUI();
}

void ShownToLevels::UpdateUI() {
    const Objects& shown = For(UserAPI::GetUserLoginType());
    for (const Objects& some : objects)
        for (const auto& object : some) object->SetActive(std::ranges::find(shown, object) != shown.end());
}

}  // namespace casino
