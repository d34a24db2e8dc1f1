#include "panels/menus/MobileSideBarInterface.h"

#include "engine/core/Fields.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Button.h"
#include "foundation/catalogue/GameMenu.h"
#include "panels/GameShell.h"
#include "panels/dialogs/MobileAboutPanel.h"
#include "panels/dialogs/MobileAccountPanel.h"
#include "services/club/PlayersClubManager.h"

namespace casino {

REGISTER_COMPONENT(MobileSideBarInterface);

void MobileSideBarInterface::Describe(engine::Fields& fields) {
    SideBarInterface::Describe(fields);
    fields("aboutButton", aboutButton)("myScoreButton", myScoreButton);
}

void MobileSideBarInterface::OnEnable() {
    SideBarInterface::OnEnable();
    Bind(myScoreButton, [] { MobileAccountPanel::instance->Open(); });
    Bind(aboutButton, [] { MobileAboutPanel::instance->Open(); });
    Listen(GameMenu::onGameMenuStateChanged, [this](bool isOpen) { isGameMenuOpen = isOpen; });
    Listen(engine::TheScenes().OnReplacing, [this] { isGameMenuOpen = false; });
}

bool MobileSideBarInterface::OffersAccount() const {
    return SideBarInterface::OffersAccount() && !isGameMenuOpen;
}

bool MobileSideBarInterface::OffersReview() const {
    return OffersAccount() && !PlayersClubManager::HasReviewed();
}

void MobileSideBarInterface::ShowEntries() {
    SideBarInterface::ShowEntries();
    ShowEntry(aboutButton, true);
    ShowEntry(myScoreButton, OffersAccount() && GameShell::instance);
}

}  // namespace casino
