// The lobby's tab of the players' club: four pages for members, and an invitation for guests.
#pragma once

#include "engine/ui/Toggle.h"

namespace casino {

class PlayersClubInterface : public engine::Component {
public:
    enum class TabType : uint8_t { YourPoints, EarnPoints, RedeemPoints, Achievements };

    static inline engine::Ref<PlayersClubInterface> instance;

    void SetActiveTab(TabType tab) { tabs->Select(static_cast<int>(tab)); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override { signingOut.End(); }

private:
    engine::Ref<engine::ToggleGroup> tabs;
    engine::Ref<engine::Button> clubSignInBtn, clubJoinBtn;
    engine::Subscription signingOut;
};

}  // namespace casino
