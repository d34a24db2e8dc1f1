#include "panels/menus/SideMenuChoice.h"

#include "engine/core/Fields.h"
#include "foundation/App.h"

namespace casino {

REGISTER_COMPONENT(SideMenuChoice);

void SideMenuChoice::Describe(engine::Fields& fields) {
    fields("phone", phone)("tablet", tablet)("redesigned", redesigned);
}

void SideMenuChoice::OnWake() {
    const auto& chosen = App::UsesRedesignedLobby ? redesigned : App::IsTablet() ? tablet : phone;
    for (const auto& menu : {phone, tablet, redesigned}) {
        if (!App::IsOrmund() && menu.Get() == chosen.Get())
            menu->SetActive(true);
        else
            menu->Destroy();
    }
}

}  // namespace casino
