#include "lobby/club/PlayersClubHost.h"

#include "foundation/App.h"
#include "ingame/InGameUIManager.h"
#include "lobby/Mother.h"
#include "panels/menus/SideBarInterface.h"
#include "services/club/PlayersClubManager.h"

namespace casino {

REGISTER_COMPONENT(PlayersClubHost);

void PlayersClubHost::OnEnable() {
    PlayersClub::instance = this;
    const auto review = [this](int stars, const std::string& comment) {
        Need<PlayersClubManager>().OnUserFeedbackSubmitted(stars, comment);
    };
    Listen(InGameUIManager::OnUserFeedbackSubmitted, review);
    Listen(SideBarInterface::OnUserFeedbackSubmitted, review);
}

std::optional<int> PlayersClubHost::NextRedeemable() const {
    if (App::UsesRedesignedLobby) return {};  // it has no club to redeem in
    const auto product = PlayersClubManager::Data().NextRedeemable();
    return product ? std::optional(product->cost) : std::nullopt;
}

bool PlayersClubHost::HasReviewed() const { return PlayersClubManager::HasReviewed(); }

void PlayersClubHost::ShowRedeemables() {
    if (Mother::instance) Mother::instance->ShowRedeemables();
}

}  // namespace casino
