// The poker phone's other lobby, held upright: a landing page for whoever is signed out, and for members
// three tabs of games under a search. Its forms are those of every lobby.
#pragma once

#include "foundation/widgets/CoreButtonState.h"
#include "lobby/Mother.h"
#include "lobby/redesign/MotherGameSearch.h"

namespace engine {
class ScrollView;
}

namespace casino {

class MotherRedesign : public Mother {
public:
    enum class GamesTab : uint8_t { Recent, Classics, All };
    enum class MainPanel : uint8_t { LoggedOut, LoggedIn };

    void ChangeGamesTab(GamesTab tab);
    void ChangeMainPanel(MainPanel target);
    // This lobby has no club: gold membership is available on the site.
    void ShowRedeemables() override;
    // The landing page itself offers the choice.
    void OpenSignInSelection() override { CloseLoginInterfaces(); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override;
    void OnDestroy() override;
    void LoginChange() override;

private:
    struct Page {
        engine::Ref<CoreButtonState> button;
        engine::Ref<engine::ScrollView> panel;
    };

    void AddLandingListeners();

    engine::Ref<engine::SceneObject> loggedInPanel, loggedOutPanel;
    std::array<Page, 3> pages;  // in the order of GamesTab
    engine::Ref<MotherGameSearch> search;
    engine::Ref<engine::Button> joinNowBtn, logInBtn, logInFacebookBtn, burgerBarButton, userButton;
};

}  // namespace casino
