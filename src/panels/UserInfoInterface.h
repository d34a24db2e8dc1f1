// The player at a glance: name, players'-club points and the daily score of the running game. A scene may
// leave out any of the three, and any of the buttons.
#pragma once

#include "engine/core/Component.h"

namespace engine {
class Button;
class Label;
}  // namespace engine

namespace casino {

class UserInfoInterface : public engine::Component {
public:
    static inline engine::Ref<UserInfoInterface> instance;

    // Shows the player who is signed in, and hides the details when there is none.
    void InitialiseUserDetails();
    virtual void SetUserDetails();
    virtual void ClearUserDetails();
    virtual void ShowUserDetails(bool reveal);
    void UpdatePlayerPoints();
    void UpdateDailyScore(int score);

    // The service keeps the scores, so the label says "Offline" while it cannot be reached.
    void SetOfflineGame() { SetOffline(true); }
    void SetOnlineGame() { SetOffline(false); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override { InitialiseUserDetails(); }

    // Leads to the player's statistics on the site.
    virtual void PlayersClubClicked();

    engine::Ref<engine::Button> playersClubButton;

private:
    void SetOffline(bool isSo);

    engine::Ref<engine::Label> usernameText, playerPointsText, dailyScoreText;
    engine::Ref<engine::Button> loginButton, logoutButton, reconnectButton;
    bool shouldShowDailyScore = true;  // otherwise a hint says that it comes with gold
    bool isOffline = false;
};

}  // namespace casino
