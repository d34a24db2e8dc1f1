// The menu on a phone. It also leads to the player's score, which has no room beside a game there, to the
// review and to the page about the app.
#pragma once

#include "panels/menus/SideBarInterface.h"

namespace casino {

class MobileSideBarInterface : public SideBarInterface {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    void ShowEntries() override;
    bool OffersAccount() const override;
    bool OffersReview() const override;

private:
    engine::Ref<engine::Button> aboutButton, myScoreButton;

    bool isGameMenuOpen = false;
};

}  // namespace casino
