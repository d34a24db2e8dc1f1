// Joins the players' club to the games and the menus, for the whole run: it answers what the shell asks, and
// reports every review to the club.
#pragma once

#include "engine/core/Component.h"
#include "ingame/GamePanels.h"

namespace casino {

class PlayersClubHost : public engine::Component, public PlayersClub {
public:
    std::optional<int> NextRedeemable() const override;
    bool HasReviewed() const override;
    void ShowRedeemables() override;

protected:
    void OnEnable() override;
};

}  // namespace casino
