// The lobby of the partner's sales build: strips of games to show to a customer, and the pages that lie over
// them. It starts no game.
#pragma once

#include <array>
#include <vector>

#include "lobby/partner/OrmundMotherGameScroller.h"

namespace casino {

class OrmundMother : public engine::Component {
public:
    enum class MotherPage : uint8_t { Landing, Login, Registration, Games, LogoutConfirmation };

    static inline engine::Ref<OrmundMother> instance;

    void SetMotherPage(MotherPage page);
    void LogoutCancelled() { SetMotherPage(MotherPage::Games); }
    void LoadGame(Game game);
    void DownloadFailed();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;
    void OnStart() override;

private:
    void LoginChanged();

    std::array<engine::Ref<engine::SceneObject>, 5> pages;  // in the order of MotherPage; the games have none
    engine::Ref<engine::Label> statusText;
    engine::Ref<engine::Button> logoutBtn, loginBtn, registerBtn;
    std::vector<engine::Ref<engine::Button>> cancelBtns;
    std::vector<engine::Ref<OrmundMotherGameScroller>> gameScrollers;
};

}  // namespace casino
