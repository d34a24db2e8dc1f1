// The app's menu, over the lobby and over every game: a button in the corner of the screen slides it in. What
// it offers depends on where the player is, whether they are signed in, and whether the service answers.
#pragma once

#include <string>

#include "panels/menus/CornerMenu.h"

namespace engine {
class ScrollView;
}

namespace casino {

class SideBarInterface : public CornerMenu {
public:
    static inline engine::Ref<SideBarInterface> instance;

    // A review that was begun here has been submitted: stars and comment.
    static inline engine::Event<int, const std::string&> OnUserFeedbackSubmitted;

    void Open() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;

    // Shows the entries that apply now.
    virtual void ShowEntries();
    virtual bool OffersAccount() const;
    virtual bool OffersReview() const { return false; }

    // A press on the entry closes the menu, and then calls `action`.
    void Bind(const engine::Ref<engine::Button>& entry, std::function<void()> action);
    static void ShowEntry(const engine::Ref<engine::Button>& entry, bool isShown);
    static bool IsMother();

private:
    // Tries the service once more, and tells the player if it still cannot be reached.
    engine::Routine TryReconnect();
    void OpenTestingPanel();

    engine::Ref<engine::ScrollView> scrollRect;
    engine::Ref<engine::Button> backToMainMenuButton, accountButton, themeButton, reviewButton, supportButton,
        contactButton, websiteButton, helpButton, settingsButton, logoutButton, attemptReconnectButton,
        testingPanelBtn;
    engine::Ref<engine::SceneObject> offlineContent, offlineWebsiteButton;

    bool showsExternalLinks = false;  // the operator allows them
};

}  // namespace casino
